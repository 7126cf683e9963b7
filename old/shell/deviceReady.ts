/** The phone says once that it can be asked. Code that comes later must not have missed it. */
export const deviceReady = new Promise<unknown>((resolve) => document.addEventListener('deviceready', resolve))
