/** Keeps the digits and, where decimals are allowed, the first point. */
export function sanitizeTargetInput(text: string, allowDecimal: boolean): string {
  if (!allowDecimal) return text.replace(/\D/g, "");
  const [whole = "", ...decimals] = text.replace(/[^\d.]/g, "").split(".");
  return decimals.length > 0 ? `${whole}.${decimals.join("")}` : whole;
}

export function parseTargetInput(text: string): number | undefined {
  const value = Number(text);
  return text !== "" && Number.isFinite(value) && value >= 0 ? value : undefined;
}

export const formatTargetValue = (value: number, allowDecimal: boolean): string =>
  String(allowDecimal ? Math.round(value * 100) / 100 : Math.round(value));
