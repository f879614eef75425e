/** Stands for the sandbox's origin in stored URLs, since the origin is only known per request. */
export const OWN_ORIGIN = "sandbox:";

export const toWire = (value: unknown, origin: string): string =>
  JSON.stringify(value).replaceAll(`"${OWN_ORIGIN}/`, `"${origin}/`);
