/*
 * Supplies the builder with its element definitions and add menu, and handles the creation of
 * customer fields from within a form. Everything is derived from the properties and the current
 * items, so pending and deleted fields need no state of their own. A suggestion is added first and
 * created in the background, then resolved or removed; a field from the modal is added only once
 * it exists. Changes after a request go through `updateItems`, which works on the items of that
 * moment.
 */
import { useState } from "react";
import { CreateCustomFieldModal } from "@/customer-details/fields/definition/CreateCustomFieldModal";
import { getFieldRequestError, getQualificationError } from "@/customer-details/fields/definition/customer-field-texts";
import { showToast } from "@/design-system/toast/toasts";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { type BuilderItem, createItem } from "../../form-builder/builder-items";
import type { AddMenuTools } from "../../form-builder/FormBuilder";
import { buildCustomFormAddMenu } from "./custom-form-add-menu";
import {
  buildCustomerFieldDefinition,
  buildDeletedFieldDefinition,
  canBeAskedInForm,
  customFormCatalogue,
  normalizeFieldName,
} from "./custom-form-catalogue";
import { getPropertyId, toCustomerFieldType } from "./custom-form-fields";
import { resolvePendingCustomerProperty } from "./save-custom-form";

const ASKABLE_TYPE_KEYS = ["string", "single_choice", "timestamp", "bool"] as const;

/**
 * Uses the same type for a property's definition as for the items that ask for it, which ties the
 * two together.
 */
const defineProperty = (property: CustomerPropertyDefinition) =>
  buildCustomerFieldDefinition(toCustomerFieldType(property.id), property);

/** The elements that a custom form can hold, customer fields among them, and the ways to create further fields. */
export function useCustomFormCustomerFields(
  properties: CustomerPropertyDefinition[],
  items: BuilderItem[],
  /** Applies a change to the items as they are when it is called. */
  updateItems: (change: (items: BuilderItem[]) => BuilderItem[]) => void,
) {
  const { isFlagOn: canQualify } = usePropertyQualification();
  const [isCreatingField, setIsCreatingField] = useState(false);
  // Set only for fields made in the modal, as these are added here and not through the builder's
  // own `add`.
  const [newItemId, setNewItemId] = useState<string>();
  const pending = items.flatMap(({ type, data: { pendingCustomerProperty: property } }) =>
    property ? { type, property } : [],
  );
  // Pending items are left out because their type holds a temporary ID, which would otherwise be
  // counted as deleted.
  const usedIds = items.flatMap((item) => (item.data.pendingCustomerProperty ? [] : (getPropertyId(item) ?? [])));
  const deletedIds = usedIds.filter((id) => !properties.some((property) => property.id === id));
  // A property that can't normally be asked for keeps its definition while the form uses it, so an
  // existing item isn't left without one. Pending items are defined under their temporary type
  // until they resolve.
  const definitions = [
    ...customFormCatalogue,
    ...properties.filter((property) => canBeAskedInForm(property) || usedIds.includes(property.id)).map(defineProperty),
    ...pending.map(({ type, property }) => buildCustomerFieldDefinition(type, property)),
    ...deletedIds.map((id) => buildDeletedFieldDefinition(toCustomerFieldType(id))),
  ];

  // Handles its own failures, so the menu can call it without waiting for the result.
  async function createSuggestedProperty(item: BuilderItem) {
    try {
      const { resolve, qualificationFailure } = await resolvePendingCustomerProperty(item, canQualify);
      // Matches by ID, so other edits survive. If the user has removed the item meanwhile, nothing
      // is put back, although the property has been created.
      updateItems((current) => current.map((other) => (other.id === item.id ? resolve(other) : other)));
      // Not a failure of the field: the item is already resolved, and the message concerns only
      // its qualification.
      if (qualificationFailure)
        showToast({ kind: "error", content: getQualificationError("add", qualificationFailure, "added") });
    } catch (error) {
      // Without a property the item could never be saved as a customer field, so it is taken out
      // again.
      updateItems((current) => current.filter(({ id }) => id !== item.id));
      showToast({ kind: "error", content: getFieldRequestError(error, "Couldn't create the customer field.") });
    }
  }

  // The property may not be in `properties` yet, so the definition is built from the one the modal
  // hands over.
  function addProperty(property: CustomerPropertyDefinition) {
    const { type, createData } = defineProperty(property);
    const item = createItem(type, createData());
    setNewItemId(item.id);
    updateItems((current) => [...current, item]);
  }

  const pendingNames = new Set(pending.map(({ property }) => normalizeFieldName(property.name)));
  // A property is listed as soon as it exists, while its item is pending until it is in qualification as well.
  const isPendingTwin = ({ addLabel }: { addLabel: string }) => pendingNames.has(normalizeFieldName(addLabel));
  return {
    definitions,
    newItemId,
    hasPendingFields: pending.length > 0,
    hasDeletedFields: deletedIds.length > 0,
    // Twins are hidden from the menu only. The returned `definitions` keep them, because the
    // pending item still needs its own.
    getAddMenuOptions: (tools: AddMenuTools) =>
      buildCustomFormAddMenu(
        {
          definitions: definitions.filter((definition) => !isPendingTwin(definition)),
          properties,
          pendingNames,
          onCreateField: () => setIsCreatingField(true),
          onSuggestionAdded: createSuggestedProperty,
        },
        tools,
      ),
    createFieldModal: isCreatingField && (
      <CreateCustomFieldModal
        location="custom_forms"
        qualificationDefaultChecked={false}
        hideDescription
        allowedTypeKeys={ASKABLE_TYPE_KEYS}
        onFieldCreated={addProperty}
        onClose={() => setIsCreatingField(false)}
      />
    ),
  };
}
