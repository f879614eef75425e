const NORTH_AMERICAN = /^\+1([2-9]\d\d)(\d{3})(\d{4})$/;
const INTERNATIONAL = /^\+(\d\d)(\d{3})(\d{3})(\d{3,})$/;

/** Whether the text holds nothing but what people write phone numbers with. */
export function isPhoneCharacters(text: string): boolean {
  return /^[\d()+\s./-]*$/.test(text);
}

/** Formats a compact international number in groups. Any other text is returned unchanged. */
export function formatPhoneNumber(text: string): string {
  if (NORTH_AMERICAN.test(text)) return text.replace(NORTH_AMERICAN, "+1 $1 $2 $3");
  return text.replace(INTERNATIONAL, "+$1 $2 $3 $4");
}
