/*
 * Lets agents read, and chat admins change, a team's forms and widget texts. Every handler first
 * resolves the group to an existing team, so an unknown one is refused before anything is read or
 * saved. What a team has not saved is filled in from the defaults of the forms' state.
 */
import { z } from "zod";
import { ChatFormFieldType } from "@/services/configuration/forms/chat-form-field-type";
import type { ChatForm, Phrases } from "@/services/configuration/forms/forms.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { findChatForm, getFormId, getWidgetTexts } from "./forms.state";

const formKey = z.object({ type: z.enum(["prechat", "postchat", "ask_for_email", "offline"]), group_id: z.int() });
/**
 * Any other language fails validation, since the widget's texts exist in one only.
 */
const textsKey = z.object({ group_id: z.int(), language: z.literal("en") });

const field = z.object({
  id: z.string().optional(),
  type: z.enum(ChatFormFieldType),
  label: z.string(),
  required: z.boolean(),
  confirmation_text: z.string().optional(),
  confirmation_checked: z.boolean().optional(),
  comment_label: z.string().optional(),
  answers: z
    .array(z.object({ label: z.string(), checked: z.boolean().optional(), destination_group: z.int().optional() }))
    .optional(),
});

/**
 * Returns the id it was given; its use is the check that the team exists.
 */
const findTeamId = ({ teams }: Workspace, teamId: number) =>
  found(
    teams.find(({ id }) => id === teamId),
    "Group",
  ).id;

export const endpoints = [
  configurationAction("get_form", {
    body: formKey,
    response: wire<{ form: ChatForm }>(),
    // A type that has neither a saved form nor default fields, such as "ask_for_email", is
    // answered as not found.
    handle: ({ workspace, body }) => ({
      form: found(findChatForm(workspace, body.type, findTeamId(workspace, body.group_id)), "Form"),
    }),
  }),

  configurationAction("update_form", {
    authorize: requireChatAdmin,
    body: formKey.extend({ enabled: z.boolean().optional(), fields: z.array(field) }),
    response: wire<{ form: ChatForm }>(),
    // Leaving out `enabled` keeps the form's present state, so that editing fields doesn't switch
    // a live form off. The fields replace the earlier ones as a whole; one that comes without an
    // id gets a random one.
    handle({ workspace, body: { type, group_id, enabled, fields } }) {
      const teamId = findTeamId(workspace, group_id);
      const form: ChatForm = {
        id: getFormId(type, teamId),
        type,
        enabled: enabled ?? findChatForm(workspace, type, teamId)?.enabled ?? false,
        fields: fields.map((one) => ({ ...one, id: one.id ?? crypto.randomUUID() })),
      };
      // The id follows from type and team, so saving again replaces the earlier form. Only the
      // stored copy carries `teamId`.
      workspace.chatForms = [...workspace.chatForms.filter(({ id }) => id !== form.id), { ...form, teamId }];
      return { form };
    },
  }),

  configurationAction("list_translations", {
    body: textsKey,
    response: wire<{ phrases: Phrases }>(),
    handle: ({ workspace, body }) => ({ phrases: getWidgetTexts(workspace, findTeamId(workspace, body.group_id)) }),
  }),

  configurationAction("update_translations", {
    authorize: requireChatAdmin,
    body: textsKey.extend({ phrases: z.record(z.string(), z.string()) }),
    response: wire<{ phrases: Phrases }>(),
    handle({ workspace, body }) {
      const teamId = findTeamId(workspace, body.group_id);
      // New phrases are laid over those the team changed before, so a request may send just the
      // ones that differ.
      workspace.widgetTexts.set(teamId, { ...workspace.widgetTexts.get(teamId), ...body.phrases });
      return { phrases: getWidgetTexts(workspace, teamId) };
    },
  }),
];
