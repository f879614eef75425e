/*
 * Turns the builder's items into the fields that the widget preview draws. `toWidgetFields` finds
 * each item's definition by type, and `toFields` maps the item by the kind of its preview. An item
 * becomes zero, one or two fields, which are flattened in the items' order; one without a
 * definition gives none.
 */
import type { WidgetFormField } from "@/widget/preview/preview.types";
import { type BuilderItem, type ElementDefinition, type ElementPreview, findDefinition } from "./builder-items";
import { isBlank } from "./validate-item";

/** Keeps the row of an option that has no text yet. */
const NO_BREAK_SPACE = "\u00a0";

function toFields({ id: name, data }: BuilderItem, preview: ElementPreview): WidgetFormField[] {
  // Spread first in the cases below, so that they can replace the label or the name.
  const question = { name, label: data.label, required: data.required };
  switch (preview.kind) {
    case "none":
      return [];
    case "information":
      return [{ type: "information", name, value: data.message }];
    case "message":
      return [{ ...question, type: "textarea", label: data.message }];
    case "field":
      return [{ ...question, type: preview.previewType }];
    case "choice": {
      // The value is the answer's position, so the third answer has "2" and reordering changes it.
      const options = data.answers.map(({ id, label }, at) => ({
        id,
        label: isBlank(label) ? NO_BREAK_SPACE : label,
        value: String(at),
      }));
      return [{ ...question, type: preview.previewType, options }];
    }
    case "team": {
      const options = data.teams.map(({ id, name: label, destination = "" }) => ({ id, label, value: destination }));
      return [{ ...question, type: "select", options }];
    }
    case "rating":
      // `dependOn` must match the name of the rating field above it.
      return [
        { ...question, type: "rating", name: "rating" },
        { type: "textarea", name: "rateComment", label: data.commentLabel, required: false, dependOn: "rating" },
      ];
    case "email-with-confirm": {
      // An item with the id "a" gets the option "a_optin" in the field "a_checkbox".
      const options = [{ id: `${name}_optin`, label: data.confirmationText, value: "0" }];
      return [
        { ...question, type: "email" },
        { type: "checkbox", name: `${name}_checkbox`, label: "", required: false, options },
      ];
    }
  }
}

export const toWidgetFields = (items: BuilderItem[], definitions: readonly ElementDefinition[]): WidgetFormField[] =>
  items.flatMap((item) => toFields(item, findDefinition(definitions, item.type)?.preview ?? { kind: "none" }));
