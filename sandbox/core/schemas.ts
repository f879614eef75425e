import { z } from "zod";
import { invalid } from "./service-error";

/** A JSON object whose fields have not been checked. */
export type Fields = Record<string, unknown>;

export function isFields(value: unknown): value is Fields {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

/** An empty text counts as an empty object: calls without arguments send no body. */
export function parseJson(text: string): unknown {
  if (!text.trim()) return {};
  try {
    return JSON.parse(text);
  } catch {
    throw invalid("The request is not valid JSON");
  }
}

function describeIssue({ code, path, message }: z.core.$ZodIssue): string {
  if (path.length === 0) return message;
  // Our own messages continue a sentence that starts with the field's name.
  return `\`${path.join(".")}\`${code === "custom" ? "" : ":"} ${message}`;
}

/** Returns the parsed value, or throws a 422 error that names the first invalid field. */
export function parse<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  throw invalid(result.error.issues.slice(0, 1).map(describeIssue).join());
}

export const strings = z.array(z.string());
export const integers = z.array(z.int());
export const anyObject = z.record(z.string(), z.unknown());
export const nonBlank = z.string().refine((text) => text.trim() !== "", "must not be empty");
export const dateTime = z.string().refine((text) => !Number.isNaN(Date.parse(text)), "must be a time");
export const emailAddress = z
  .string()
  .trim()
  .refine((text) => /^\S+@\S+$/.test(text), "must be an e-mail address");
export const httpUrl = z
  .string()
  .refine((text) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol), "must be an HTTP URL");
