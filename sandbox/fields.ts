/*
 * Checks the fields of a JSON object as they are read, so that the calling code gets typed values
 * or an error. `parseFields` turns text into an object, and the readers built by `createReaders`
 * then take one named field at a time from it. A refusal is an error from `invalid`, naming the
 * field where one is at fault. Nothing is converted: the text "5" doesn't pass as a number.
 */
import { invalid } from "./service-error";

/** A JSON object from outside, whose fields are checked as they are read. */
export type Fields = Record<string, unknown>;

export function isFields(value: unknown): value is Fields {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

export function parseFields(text: string): Fields {
  // Blank text counts as an object without fields, so a request without a body fails only once a
  // required field is read.
  if (!text.trim()) return {};
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    throw invalid("The request is not valid JSON");
  }
  if (!isFields(value)) throw invalid("The request must be a JSON object");
  return value;
}

/** Builds the two readers of one kind of value: the field may be missing, or it must be there. */
function createReaders<Value>(kind: string, isKind: (value: unknown) => value is Value) {
  const getOptional = (fields: Fields, name: string): Value | undefined => {
    const value = fields[name];
    // A null counts as missing, so `get` answers "is required" for it. The values 0 and false are
    // kept.
    if (value === undefined || value === null) return undefined;
    if (!isKind(value)) throw invalid(`\`${name}\` must be ${kind}`);
    return value;
  };
  const get = (fields: Fields, name: string): Value => {
    const value = getOptional(fields, name);
    if (value === undefined) throw invalid(`\`${name}\` is required`);
    return value;
  };
  return [get, getOptional] as const;
}

/**
 * An empty list passes, as `every` holds without items. One wrong item refuses the whole list.
 */
const isList =
  <Item>(isItem: (item: unknown) => item is Item) =>
  (value: unknown): value is Item[] =>
    Array.isArray(value) && value.every(isItem);
const isText = (value: unknown): value is string => typeof value === "string";
/**
 * `JSON.parse` reads 1e999 as Infinity, which is refused here.
 */
const isNumber = (value: unknown): value is number => typeof value === "number" && Number.isFinite(value);
const isFlag = (value: unknown): value is boolean => typeof value === "boolean";

export const [getText, getOptionalText] = createReaders("a text", isText);
export const [getNumber, getOptionalNumber] = createReaders("a number", isNumber);
export const [getFlag, getOptionalFlag] = createReaders("true or false", isFlag);
export const [getObject, getOptionalObject] = createReaders("an object", isFields);
export const [getTexts, getOptionalTexts] = createReaders("a list of texts", isList(isText));
export const [getNumbers, getOptionalNumbers] = createReaders("a list of numbers", isList(isNumber));
export const [getObjects, getOptionalObjects] = createReaders("a list of objects", isList(isFields));

/** The field's value when it is one of the given ones. */
export function getChoice<Choice extends string>(fields: Fields, name: string, choices: readonly Choice[]): Choice {
  const value = getText(fields, name);
  const choice = choices.find((candidate) => candidate === value);
  if (choice === undefined) throw invalid(`\`${name}\` must be one of ${choices.join(", ")}`);
  return choice;
}
