import type { PickerOption } from "./picker.types";

export interface CustomFilterProps {
  /** Offers only the first match. */
  single?: boolean;
  /** Offers nothing once the phrase is the name of an option. */
  hideIfExactMatch?: boolean;
  /** The search phrase doesn't filter the options. */
  alwaysShowAllOptions?: boolean;
}

/** Ignores case, accents and surrounding whitespace: "jose" finds "José". */
function simplify(text: string): string {
  const lower = text.trim().toLowerCase();
  return /^[\0-\x7f]*$/.test(lower) ? lower : lower.normalize("NFD").replace(/\p{M}/gu, "");
}

/** Headers stay while something below them does. */
function dropEmptyGroups(options: PickerOption[]): PickerOption[] {
  return options.filter((option, at) => {
    const next = options[at + 1];
    return !option.groupHeader || (next !== undefined && !next.groupHeader);
  });
}

/** Caches each option's search text, since a list can hold thousands. */
const searchTexts = new WeakMap<PickerOption, string>();

function getSearchText(option: PickerOption): string {
  const known = searchTexts.get(option);
  if (known !== undefined) return known;
  const text = simplify(`${option.name}\n${option.secondaryText ?? ""}`);
  searchTexts.set(option, text);
  return text;
}

export function filterOptions(options: PickerOption[], phrase: string): PickerOption[] {
  const wanted = simplify(phrase);
  if (!wanted) return options;
  return dropEmptyGroups(options.filter((option) => option.groupHeader || getSearchText(option).includes(wanted)));
}

export function filterOptionsCustom(
  options: PickerOption[],
  phrase: string,
  { single, hideIfExactMatch, alwaysShowAllOptions }: CustomFilterProps,
): PickerOption[] {
  const wanted = simplify(phrase);
  if (!wanted) return options;
  if (hideIfExactMatch && options.some(({ groupHeader, name }) => !groupHeader && simplify(name) === wanted)) return [];
  const matches = alwaysShowAllOptions ? options : filterOptions(options, phrase);
  return single ? matches.filter(({ groupHeader }) => !groupHeader).slice(0, 1) : matches;
}
