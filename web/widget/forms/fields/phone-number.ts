export interface PhoneParts {
  /** With its "+". */
  callingCode: string;
  nationalNumber: string;
}

/** No calling code is the start of another, so the first digits decide how long it is. Any other code has three. */
const CALLING_CODE = /^\+(?:[17]|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|\d{3})/;

const digitsOf = (text: string) => text.replace(/\D/g, "");

/** Splits an international number. Returns null for anything else. */
export function parsePhoneNumber(number: string): PhoneParts | null {
  const callingCode = CALLING_CODE.exec(number)?.[0];
  return callingCode ? { callingCode, nationalNumber: removeCallingCode(callingCode, number) } : null;
}

export function removeCallingCode(callingCode: string, number: string): string {
  return (number.startsWith(callingCode) ? number.slice(callingCode.length) : number).trim();
}

/** A calling code alone is no answer. A number that was typed or pasted with its own code keeps that code. */
export function composePhoneNumber(callingCode: string, nationalNumber: string): string {
  const compact = nationalNumber.replace(/[\s().-]/g, "");
  if (!compact || compact.startsWith("+")) return compact;
  return `+${digitsOf(callingCode)}${compact}`;
}

export const normalizeCallingCode = (text: string) => `+${digitsOf(text).slice(0, 3)}`;

/** The service checks a number against its country's rules, which are too large to load into the widget. */
export const isPlausiblePhoneNumber = (number: string) => /^\+[1-9]\d{6,14}$/.test(number);

const COMMON_CALLING_CODES: Record<string, string> = {
  US: "+1",
  CA: "+1",
  GB: "+44",
  IE: "+353",
  AU: "+61",
  NZ: "+64",
  IN: "+91",
  DE: "+49",
  AT: "+43",
  CH: "+41",
  FR: "+33",
  BE: "+32",
  NL: "+31",
  ES: "+34",
  PT: "+351",
  IT: "+39",
  PL: "+48",
  SE: "+46",
  NO: "+47",
  DK: "+45",
  BR: "+55",
  MX: "+52",
  JP: "+81",
};

/** Guesses from the region of the browser's language. */
export function defaultCallingCode(language = navigator.language): string | undefined {
  return COMMON_CALLING_CODES[language.split("-").at(-1) ?? ""];
}
