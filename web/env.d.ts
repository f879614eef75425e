interface ImportMetaEnv {
  /** Fixes the environment of a build, whatever host serves it. */
  readonly VITE_ENVIRONMENT?: string;
}

/** The bridge exposed by the desktop host; absent in a browser. */
declare var hostBridge: import("../desktop/contract").HostBridge | undefined;
