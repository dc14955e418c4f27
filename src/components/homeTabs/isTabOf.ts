import type { BottomNavItem } from '@/api/home'

/** The page shown is the tab's own or lies beneath it. Every other tab lies beneath the home's address. */
export const isTabOf = ({ url }: BottomNavItem, path: string) =>
  path === url || (url !== '/home' && path.startsWith(`${url}/`))
