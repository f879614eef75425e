/*
 * Turns the untyped `event` of a request into an `EventDraft`, or throws when a part is missing or
 * wrong. `readEvent` picks the type first, reads what all types share into `common`, and then adds
 * the fields of that one type. Fields that it doesn't name are left out of the draft. Nothing is
 * stored here; that is up to the caller.
 */
import {
  EventVisibility,
  type FormEvent,
  type RichMessageEvent,
  RichMessageTemplate,
} from "@/services/agent-chat/chat.types";
import {
  type Fields,
  getChoice,
  getObjects,
  getOptionalObject,
  getOptionalText,
  getText,
  isFields,
} from "../../../fields";
import { invalid } from "../../../service-error";
import type { EventDraft } from "../../../workspace/chats/events";
import { readOptionalProperties } from "../../../workspace/chats/properties";
import { describeFile } from "../../../workspace/files";
import type { Workspace } from "../../../workspace/workspace.types";

/**
 * A type added here also needs a case in the switch of `readEvent`.
 */
const EVENT_TYPES = ["message", "file", "form", "filled_form", "rich_message", "system_message", "custom"] as const;
const MAX_TEXT_LENGTH = 16_384;

function readText(fields: Fields): string {
  const text = getText(fields, "text");
  // Trimming serves only the check: text of mere blanks is refused, but other text keeps its outer
  // blanks.
  if (!text.trim()) throw invalid("`text` must not be empty");
  // `length` counts UTF-16 units, so many emoji count as two. Exactly 16,384 still passes.
  if (text.length > MAX_TEXT_LENGTH) throw invalid(`\`text\` must not be longer than ${MAX_TEXT_LENGTH} characters`);
  return text;
}

function readTextVars(fields: Fields): Record<string, string> | undefined {
  const vars = getOptionalObject(fields, "text_vars");
  // Values become text whatever they were: `{ count: 3 }` gives `{ count: "3" }`. Without
  // `text_vars` the result stays undefined.
  return vars && Object.fromEntries(Object.entries(vars).map(([name, value]) => [name, String(value)]));
}

/** An event as somebody sends it, checked; files get what the service knows about them. */
export function readEvent(workspace: Workspace, value: unknown, authorId: string): EventDraft {
  if (!isFields(value)) throw invalid("`event` must be an object");
  const type = getChoice(value, "type", EVENT_TYPES);
  // The author comes from the caller's argument, so an `author_id` within the event has no effect.
  const common = {
    author_id: authorId,
    visibility:
      value.visibility === undefined ? EventVisibility.All : getChoice(value, "visibility", ["all", "agents"] as const),
    properties: readOptionalProperties(value),
  };
  switch (type) {
    case "message":
      return { ...common, type, text: readText(value), custom_id: getOptionalText(value, "custom_id") };
    case "file":
      return { ...common, type, ...describeFile(workspace, getText(value, "url")) };
    case "form":
    case "filled_form":
      return {
        ...common,
        type,
        form_id: getText(value, "form_id"),
        form_type: getOptionalText(value, "form_type"),
        fields: getObjects(value, "fields") as unknown as FormEvent["fields"],
      };
    case "rich_message":
      return {
        ...common,
        type,
        template_id: getChoice(value, "template_id", Object.values(RichMessageTemplate)),
        elements: getObjects(value, "elements") as RichMessageEvent["elements"],
      };
    case "system_message":
      // `author_id` must stand after the spread of `common`, as it takes the author away again: a
      // system message has none.
      return {
        ...common,
        author_id: undefined,
        type,
        text: readText(value),
        system_message_type: getText(value, "system_message_type"),
        text_vars: readTextVars(value),
      };
    case "custom":
      // The content of a custom event is free, so it is passed on as it came.
      return { ...common, type, content: value.content };
  }
}
