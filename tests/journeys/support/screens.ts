import { devices } from '@playwright/test'

/** A wide window, used with a mouse. */
export const atDesk = { viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false }
/** The same on a computer that says so: lists are sorted in another way where a finger drags. */
export const atComputer = { ...atDesk, userAgent: devices['Desktop Chrome'].userAgent }
