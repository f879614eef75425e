const oneDecimal = (value: number) => String(Math.round(value * 10) / 10);

/** A count in at most four digits and a unit, such as "1.2k". */
export function formatCompactCount(count: number): string {
  if (count < 100) return String(Math.floor(count * 10) / 10);
  if (Math.round(count) < 1000) return String(Math.round(count));
  const thousands = count / 1000;
  if (Number(oneDecimal(thousands)) < 100) return `${oneDecimal(thousands)}k`;
  if (Math.round(thousands) < 1000) return `${Math.round(thousands)}k`;
  const millions = thousands / 1000;
  return Number(oneDecimal(millions)) < 1000 ? `${oneDecimal(millions)}M` : `${oneDecimal(millions / 1000)}B`;
}
