import type { Component } from 'vue'

/** What draws a block, by its component code. A library that runs in another page registers its blocks there instead. */
export const cubePath = new Map<string, Component>()
