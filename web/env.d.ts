interface ImportMetaEnv {
  /** Fixes the environment of a build, whatever host serves it. */
  readonly VITE_ENVIRONMENT?: string;
}

/** What the desktop application gives the page; absent in a browser. */
declare var hostBridge: import("../desktop/contract").HostBridge | undefined;
