/** Begins the address of a file of the sandbox, whose own origin isn't known before it is asked. */
export const OWN_ORIGIN = "sandbox:";

export const toWire = (value: unknown, origin: string): string =>
  JSON.stringify(value).replaceAll(`"${OWN_ORIGIN}/`, `"${origin}/`);
