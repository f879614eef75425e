import type { DEFAULT_TEXTS } from "./default-texts";

export type TextKey = keyof typeof DEFAULT_TEXTS;
type WidgetText = string | { one: string; other: string };
export type WidgetTexts = Record<TextKey, WidgetText>;
export type TextVariables = Record<string, string | number>;
export type Localize = (key: TextKey, variables?: TextVariables, count?: number) => string;

/** Picks the form for `count` and fills in `%name%` placeholders. Those without a variable stay for the caller. */
export function fillText(text: WidgetText, variables: TextVariables = {}, count?: number): string {
  const template = typeof text === "string" ? text : text[count === 1 ? "one" : "other"];
  return template.replace(/%(\w+)%/g, (placeholder, name: string) =>
    Object.hasOwn(variables, name) ? String(variables[name]) : placeholder,
  );
}
