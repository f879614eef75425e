/*
 * Adds the custom forms to the workspace's state and fills a sample workspace with three of them.
 * The area starts with an empty list, and `populate` then turns the templates in `FORMS` into full
 * records. IDs are derived from names and positions, which lets other code find a sample form by
 * its name.
 */
import type { ContactForm, ContactFormElement } from "@/services/fernholt/contact-forms/contact-forms.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo } from "../../core/workspace";
import { COMPANY } from "../customers/sample/customer-fields";

interface CustomFormsData {
  contactForms: ContactForm[];
}

/**
 * Declaration merging adds `contactForms` to the shared `Workspace` type, so other areas can use
 * it without a cast.
 */
declare module "../../core/workspace" {
  interface Workspace extends CustomFormsData {}
}

/**
 * The same name gives the same ID, so renaming a sample form also changes its ID for whoever looks
 * it up here.
 */
export const getSampleFormId = (name: string): string => idFrom(`form ${name}`);

const choices = (...values: string[]) => values.map((value) => ({ value }));

/**
 * Fields have no ID yet. `populate` derives it from the form's name and the field's position, so
 * inserting or reordering fields moves the IDs to other questions.
 */
const FORMS: { name: string; visible: boolean; fields: Omit<ContactFormElement, "ID">[] }[] = [
  {
    name: "Return request",
    visible: true,
    fields: [
      { type: "header", value: "Tell us what you'd like to return, and we'll send you a **free label**." },
      { type: "input", value: "Order number", required: true },
      {
        type: "select",
        value: "Reason",
        required: true,
        options: choices("Damaged", "Wrong plant", "Changed my mind"),
      },
      { type: "textarea", value: "Anything else we should know?" },
    ],
  },
  {
    name: "Request a call",
    visible: true,
    fields: [
      { type: "name", value: "Your name", required: true },
      { type: "phone", value: "Phone number", required: true },
      { type: "radio", value: "Best time to call", options: choices("Morning", "Afternoon") },
    ],
  },
  {
    name: "Office planting quote",
    visible: false,
    fields: [
      { type: "email", value: "Work e-mail", required: true },
      { type: "customerField", value: "Company", customerPropertyID: COMPANY },
      { type: "input", value: "Number of desks" },
    ],
  },
];

export const state: AreaState<CustomFormsData> = {
  createSample: () => ({ contactForms: [] }),
  populate({ options, helpDesk, contactForms }) {
    // A new workspace keeps the empty list from `createSample`.
    if (options.isNew) return;
    // The position also sets the dates: the three forms were created 80, 60 and 40 days ago and
    // updated 30, 20 and 10 days ago. A fifth form would get -10 for its update, a date in the
    // future.
    for (const [at, { name, visible, fields }] of FORMS.entries()) {
      contactForms.push({
        ID: getSampleFormId(name),
        name,
        visible,
        teamID: helpDesk.records.teams[0]?.ID ?? "",
        qtroGroupIDs: [],
        version: 3,
        settings: { fields: fields.map((field, index) => ({ ID: idFrom(`field ${name} ${index}`), ...field })) },
        createdAt: daysAgo(80 - at * 20),
        updatedAt: daysAgo(30 - at * 10),
      });
    }
  },
};
