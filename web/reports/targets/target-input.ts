/** Only the finished text shows whether its commas and points group digits or precede decimals. */
export const sanitizeTargetInput = (text: string): string => text.replace(/[^\d.,]/g, "");

/** Such as 1.500 or 1.000.000. No target has three decimals. */
const POINTS_GROUP_DIGITS = /^[1-9]\d{0,2}(?:\.\d{3})+$/;

/** Takes a comma before the last one or two digits for the decimal one, and any other for a separator of thousands. */
export function parseTargetInput(text: string, allowDecimal: boolean): number | undefined {
  const [, whole = "", decimals] = /^(.*),(\d\d?)$/.exec(text) ?? [];
  const separators = POINTS_GROUP_DIGITS.test(text) ? /\./g : /,/g;
  const value = Number(decimals ? `${whole.replace(/\D/g, "")}.${decimals}` : text.replace(separators, ""));
  if (!/\d/.test(text) || !Number.isFinite(value)) return undefined;
  return allowDecimal ? value : Math.round(value);
}

export const formatTargetValue = (value: number, allowDecimal: boolean): string =>
  String(allowDecimal ? Math.round(value * 100) / 100 : Math.round(value));
