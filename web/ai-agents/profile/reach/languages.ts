/**
 * Holds the fixed table of languages, searches it and turns chosen codes into a short text. The
 * code is the identity of a row: it is what gets stored and looked up, while both names serve
 * display and search. Search results keep the order of the table, which is sorted by English name,
 * so a caller that takes the first match gets the alphabetically first one. Nothing here changes
 * the table, and an empty list of codes has no special meaning at this level.
 */
export interface Language {
  /**
   * Lower case and unique in the table. Its length varies ("fil" has three letters), so it
   * shouldn't be assumed to be two characters.
   */
  code: string;
  name: string;
  nativeName: string;
}

/** The languages that an AI agent can answer in, by name. Browsers know the own names of only some of them. */
export const LANGUAGES: readonly Language[] = [
  { code: "sq", name: "Albanian", nativeName: "shqip" },
  { code: "ar", name: "Arabic", nativeName: "العربية" },
  { code: "hy", name: "Armenian", nativeName: "հայերեն" },
  { code: "az", name: "Azerbaijani", nativeName: "azərbaycan" },
  { code: "eu", name: "Basque", nativeName: "euskara" },
  { code: "bn", name: "Bengali", nativeName: "বাংলা" },
  { code: "bs", name: "Bosnian", nativeName: "bosanski" },
  { code: "bg", name: "Bulgarian", nativeName: "български" },
  { code: "ca", name: "Catalan", nativeName: "català" },
  { code: "zh", name: "Chinese", nativeName: "中文" },
  { code: "hr", name: "Croatian", nativeName: "hrvatski" },
  { code: "cs", name: "Czech", nativeName: "čeština" },
  { code: "da", name: "Danish", nativeName: "dansk" },
  { code: "nl", name: "Dutch", nativeName: "Nederlands" },
  { code: "en", name: "English", nativeName: "English" },
  { code: "et", name: "Estonian", nativeName: "eesti" },
  { code: "fil", name: "Filipino", nativeName: "Filipino" },
  { code: "fi", name: "Finnish", nativeName: "suomi" },
  { code: "fr", name: "French", nativeName: "français" },
  { code: "gl", name: "Galician", nativeName: "galego" },
  { code: "ka", name: "Georgian", nativeName: "ქართული" },
  { code: "de", name: "German", nativeName: "Deutsch" },
  { code: "el", name: "Greek", nativeName: "Ελληνικά" },
  { code: "gu", name: "Gujarati", nativeName: "ગુજરાતી" },
  { code: "he", name: "Hebrew", nativeName: "עברית" },
  { code: "hi", name: "Hindi", nativeName: "हिन्दी" },
  { code: "hu", name: "Hungarian", nativeName: "magyar" },
  { code: "is", name: "Icelandic", nativeName: "íslenska" },
  { code: "id", name: "Indonesian", nativeName: "Indonesia" },
  { code: "ga", name: "Irish", nativeName: "Gaeilge" },
  { code: "it", name: "Italian", nativeName: "italiano" },
  { code: "ja", name: "Japanese", nativeName: "日本語" },
  { code: "kn", name: "Kannada", nativeName: "ಕನ್ನಡ" },
  { code: "kk", name: "Kazakh", nativeName: "қазақша" },
  { code: "ko", name: "Korean", nativeName: "한국어" },
  { code: "lv", name: "Latvian", nativeName: "latviešu" },
  { code: "lt", name: "Lithuanian", nativeName: "lietuvių" },
  { code: "mk", name: "Macedonian", nativeName: "македонски" },
  { code: "ms", name: "Malay", nativeName: "Melayu" },
  { code: "ml", name: "Malayalam", nativeName: "മലയാളം" },
  { code: "mr", name: "Marathi", nativeName: "मराठी" },
  { code: "mn", name: "Mongolian", nativeName: "монгол" },
  { code: "ne", name: "Nepali", nativeName: "नेपाली" },
  { code: "nb", name: "Norwegian", nativeName: "norsk" },
  { code: "fa", name: "Persian", nativeName: "فارسی" },
  { code: "pl", name: "Polish", nativeName: "polski" },
  { code: "pt", name: "Portuguese", nativeName: "português" },
  { code: "pa", name: "Punjabi", nativeName: "ਪੰਜਾਬੀ" },
  { code: "ro", name: "Romanian", nativeName: "română" },
  { code: "ru", name: "Russian", nativeName: "русский" },
  { code: "sr", name: "Serbian", nativeName: "српски" },
  { code: "sk", name: "Slovak", nativeName: "slovenčina" },
  { code: "sl", name: "Slovenian", nativeName: "slovenščina" },
  { code: "es", name: "Spanish", nativeName: "español" },
  { code: "sw", name: "Swahili", nativeName: "Kiswahili" },
  { code: "sv", name: "Swedish", nativeName: "svenska" },
  { code: "ta", name: "Tamil", nativeName: "தமிழ்" },
  { code: "te", name: "Telugu", nativeName: "తెలుగు" },
  { code: "th", name: "Thai", nativeName: "ไทย" },
  { code: "tr", name: "Turkish", nativeName: "Türkçe" },
  { code: "uk", name: "Ukrainian", nativeName: "українська" },
  { code: "ur", name: "Urdu", nativeName: "اردو" },
  { code: "uz", name: "Uzbek", nativeName: "o‘zbek" },
  { code: "vi", name: "Vietnamese", nativeName: "Tiếng Việt" },
  { code: "cy", name: "Welsh", nativeName: "Cymraeg" },
];

/** Finds languages by their English name, their own name or their code. */
export function searchLanguages(phrase: string): Language[] {
  // Trimming and lower-casing make " POL " find Polish. A blank phrase becomes an empty string,
  // which every name includes, so the whole table is returned.
  const wanted = phrase.trim().toLocaleLowerCase();
  // Names match on any part, codes only as a whole. "zh" finds Chinese through its code although
  // neither of its names contains those letters, while "z" alone finds rows such as Kazakh by name
  // but not Chinese.
  return LANGUAGES.filter(
    ({ code, name, nativeName }) =>
      [name, nativeName].some((text) => text.toLocaleLowerCase().includes(wanted)) || code === wanted,
  );
}

/**
 * How many languages are written out before the rest is reduced to a number.
 */
const NAMED = 3;

/** "English, German, French and 2 more". */
export function summarizeLanguages(codes: readonly string[]): string {
  // A code that is not in the table is shown as it is, so it still appears and still counts
  // towards the total.
  const names = codes.map((code) => LANGUAGES.find((language) => language.code === code)?.name ?? code);
  const named = names.slice(0, NAMED).join(", ");
  // Five codes give three names "and 2 more"; exactly three give just the names. No codes give an
  // empty string, so LanguagesField writes its own text for all languages before calling this.
  return names.length > NAMED ? `${named} and ${names.length - NAMED} more` : named;
}
