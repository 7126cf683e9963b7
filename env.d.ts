/// <reference types="vite/client" />

/** When this build was made, in milliseconds: compared with the server's version.json. */
declare const __BUILD__: number
