import { singleton } from "@/foundation/config/singleton";

export interface Language {
  code: string;
  name: string;
  nativeName: string;
}

const CODES =
  "ar az bg bn bs ca cs cy da de el en es et eu fa fi fil fr ga gl gu he hi hr hu hy id is it ja ka kk kn ko lt lv mk ml mn mr ms nb ne nl pa pl pt ro ru sk sl sq sr sv sw ta te th tr uk ur uz vi zh".split(
    " ",
  );

const nameIn = (locale: string, code: string): string =>
  new Intl.DisplayNames(locale, { type: "language" }).of(code) ?? code;

/** The languages that an AI agent can answer in, by name. */
export const getLanguages = singleton((): Language[] =>
  CODES.map((code) => ({ code, name: nameIn("en", code), nativeName: nameIn(code, code) })).sort((a, b) =>
    a.name.localeCompare(b.name),
  ),
);

/** Finds languages by their English name, their own name or their code. */
export function searchLanguages(phrase: string): Language[] {
  const wanted = phrase.trim().toLocaleLowerCase();
  return getLanguages().filter(
    ({ code, name, nativeName }) =>
      [name, nativeName].some((text) => text.toLocaleLowerCase().includes(wanted)) || code === wanted,
  );
}

const NAMED = 3;

/** "English, German, French and 2 more". */
export function summarizeLanguages(codes: readonly string[]): string {
  const names = codes.map((code) => getLanguages().find((language) => language.code === code)?.name ?? code);
  const named = names.slice(0, NAMED).join(", ");
  return names.length > NAMED ? `${named} and ${names.length - NAMED} more` : named;
}
