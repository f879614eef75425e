/*
 * Lets agents read custom forms and help desk admins create, change and delete them. All routes
 * work on the workspace's `contactForms` list, and those that address a single form go through
 * `findForm`, which fails for an unknown ID before anything is changed. The chat form route turns
 * a stored form into chat fields on each request, so it reflects the latest edits to the form and
 * to customer fields.
 */
import { z } from "zod";
import {
  type ContactForm,
  type ContactFormChatForm,
  ContactFormElementType,
} from "@/services/fernholt/contact-forms/contact-forms.types";
import { wire } from "../../core/endpoint";
import { integers, nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { fernholtAccountApi, fernholtApi, requireHelpDeskAdmin } from "../../services/fernholt";
import { createRecordFields } from "../help-desk/records/records";
import { toChatFields } from "./chat-form";

const PATH = "/v1/contactForms";

/**
 * Loose, so that keys not listed here, such as `customerPropertyID`, survive validation and reach
 * the stored form.
 */
const element = z.looseObject({
  ID: z.string(),
  type: z.enum(ContactFormElementType),
  value: z.union([z.string(), z.object({ html: z.string() })]).optional(),
  required: z.boolean().optional(),
  options: z.array(z.object({ value: z.string() })).optional(),
});

/**
 * Strict at the top level, so a body can't bring its own ID or timestamps. Only `settings` and its
 * elements accept further keys.
 */
const formFields = z.strictObject({
  name: nonBlank,
  teamID: z.string(),
  qtroGroupIDs: integers,
  visible: z.boolean().optional(),
  version: z.int().optional(),
  settings: z.looseObject({ fields: z.array(element).optional() }),
});

const findForm = ({ contactForms }: Workspace, id: string) =>
  found(
    contactForms.find(({ ID }) => ID === id),
    "Form",
  );

export const endpoints = [
  // Agents without tickets send forms, too.
  fernholtAccountApi.get(PATH, { response: wire<ContactForm[]>(), handle: ({ workspace }) => workspace.contactForms }),

  fernholtAccountApi.get(`${PATH}/chatForm`, {
    query: z.object({ organizationID: nonBlank, formID: z.string() }),
    response: wire<ContactFormChatForm>(),
    handle({ workspace, query }) {
      const form = findForm(workspace, query.formID);
      // A form that isn't visible fails like one that doesn't exist. That includes a form created
      // without `visible`, as the key is optional.
      const { settings } = found(form.visible ? form : undefined, "Published form");
      // Elements that have no place in a chat come back as empty arrays, which `flatMap` removes.
      return { fields: (settings.fields ?? []).flatMap((one) => toChatFields(workspace, one)) };
    },
  }),

  fernholtAccountApi.get(`${PATH}/:id`, {
    response: wire<ContactForm>(),
    // The pattern `:id` would match "chatForm" as well, so this route stands after that one.
    handle: ({ workspace, params }) => findForm(workspace, params.id),
  }),

  fernholtApi.post(PATH, {
    authorize: requireHelpDeskAdmin,
    body: formFields,
    response: wire<ContactForm>(),
    status: 201,
    handle({ workspace, body }) {
      const form = { ...createRecordFields(), ...body };
      workspace.contactForms.push(form);
      return form;
    },
  }),

  fernholtApi.patch(`${PATH}/:id`, {
    authorize: requireHelpDeskAdmin,
    body: formFields.partial(),
    response: wire<ContactForm>(),
    // Changes the stored object itself, and only at the top level: a patch with `settings`
    // replaces the old settings whole, including fields it doesn't repeat.
    handle: ({ workspace, params, body }) =>
      Object.assign(findForm(workspace, params.id), body, { updatedAt: new Date().toISOString() }),
  }),

  fernholtApi.delete(`${PATH}/:id`, {
    authorize: requireHelpDeskAdmin,
    handle({ workspace, params, c }) {
      const form = findForm(workspace, params.id);
      // Assigns a new array instead of splicing, so a reference to the old list taken earlier
      // still holds the deleted form.
      workspace.contactForms = workspace.contactForms.filter((other) => other !== form);
      return c.text("OK");
    },
  }),
];
