/** Reads the reason code, a string or a number, from an AI service error. */
export function readReasonCode(data: unknown): string | number | undefined {
  if (typeof data !== "object" || data === null || !("reason_code" in data)) return undefined;
  const { reason_code: code } = data;
  return typeof code === "string" || (typeof code === "number" && Number.isFinite(code)) ? code : undefined;
}
