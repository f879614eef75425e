/** Stands for the sandbox's origin in stored URLs, since the origin is only known per request. */
export const OWN_ORIGIN = "sandbox:";

/** For the sandbox's own pages. */
export const toOwnPath = (url: string): string => url.replace(OWN_ORIGIN, "");

/** As `OWN_ORIGIN`, for third-party pages: the same server under its other host name. */
export const FRAME_ORIGIN = "sandbox-frames:";

const toFrameOrigin = (origin: string) =>
  origin.includes("//localhost")
    ? origin.replace("//localhost", "//127.0.0.1")
    : origin.replace("//127.0.0.1", "//localhost");

export const toWire = (value: unknown, origin: string): string =>
  JSON.stringify(value)
    .replaceAll(`"${OWN_ORIGIN}/`, `"${origin}/`)
    .replaceAll(`"${FRAME_ORIGIN}/`, `"${toFrameOrigin(origin)}/`);
