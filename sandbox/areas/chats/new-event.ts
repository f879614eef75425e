/*
 * Describes the events that agents may send and turns them into drafts for `postEvent`. The schema
 * picks a variant by `type`, checks it and fills in the visibility; `toEventDraft` then adds the
 * author and, for files, the details looked up in the workspace. Parsing has to come first, as the
 * conversion expects its output.
 */
import { z } from "zod";
import { FormFieldType, RichMessageTemplate } from "@/services/agent-chat/chat.types";
import { httpUrl, nonBlank, strings } from "../../core/schemas";
import type { Workspace } from "../../core/workspace";
import { describeFile } from "../files/files";
import type { EventDraft } from "./events";
import { namespacedProperties } from "./properties";

const MAX_TEXT_LENGTH = 16_384;

export const visibility = z.enum(["all", "agents"]);

const text = nonBlank.max(MAX_TEXT_LENGTH);
const choice = z.object({ id: z.string(), label: z.string(), group_id: z.int().optional() });

/**
 * `partial` comes before `extend`, so `type` is the one key that stays required.
 */
export const formField = z
  .object({
    id: z.string(),
    label: z.string(),
    required: z.boolean(),
    value: z.string(),
    answer: z.union([z.string(), choice.partial()]),
    answers: z.array(choice.partial({ id: true })),
    options: z.array(choice),
  })
  .partial()
  .extend({ type: z.enum(FormFieldType) });

/**
 * Loose, so keys not listed here survive parsing, whereas the surrounding element drops unknown
 * ones.
 */
const button = z.looseObject({
  type: z.enum(["message", "url", "phone", "webview", "cancel"]).optional(),
  text: z.string(),
  value: z.string().optional(),
  postback_id: z.string().optional(),
  user_ids: strings.optional(),
});

const richMessageElement = z
  .object({
    title: z.string(),
    subtitle: z.string(),
    image: z.looseObject({ url: z.string() }),
    buttons: z.array(button),
  })
  .partial();

/**
 * Every variant builds on this, so an event sent without a visibility goes out as "all".
 */
const base = z.object({ visibility: visibility.default("all"), properties: namespacedProperties.optional() });

/** An event as an agent sends it. */
export const newEvent = z.discriminatedUnion("type", [
  base.extend({ type: z.literal("message"), text, custom_id: z.string().optional() }),
  base.extend({ type: z.literal("file"), url: httpUrl }),
  base.extend({
    type: z.literal(["form", "filled_form"]),
    form_id: z.string(),
    form_type: z.string().optional(),
    fields: z.array(formField),
  }),
  base.extend({
    type: z.literal("rich_message"),
    template_id: z.enum(RichMessageTemplate),
    elements: z.array(richMessageElement),
  }),
  base.extend({
    type: z.literal("system_message"),
    text,
    system_message_type: z.string(),
    text_vars: z.record(z.string(), z.coerce.string()).optional(),
  }),
  base.extend({ type: z.literal("custom"), content: z.unknown().optional() }),
]);

/** Adds what the service knows: the author, and the details of a file. */
export function toEventDraft(workspace: Workspace, event: z.output<typeof newEvent>, author_id: string): EventDraft {
  // System messages speak for nobody, so they get no author.
  if (event.type === "system_message") return event;
  // The order of the spreads matters: details of the stored file win over equally named keys of
  // the request, and the author wins over both.
  if (event.type === "file") return { ...event, ...describeFile(workspace, event.url), author_id };
  return { ...event, author_id };
}
