/*
 * Builds the add menu of the form builder: contact elements at the top level, then one submenu of
 * customer fields and one of ordinary form fields. Catalogue definitions become options through
 * the caller's `toOptions`, while suggested customer fields get options of their own because their
 * property may not exist yet. Choosing a suggestion adds an item that carries the property to
 * create, then passes that same item to `onSuggestionAdded`.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Add } from "@/icons/lib/Add";
import { Check } from "@/icons/lib/Check";
import { TextBlock } from "@/icons/lib/TextBlock";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { type BuilderItem, createId, createItem, type ElementDefinition } from "../../form-builder/builder-items";
import { type AddMenuTools, renderMenuEntry } from "../../form-builder/FormBuilder";
import {
  buildCustomerFieldDefinition,
  CUSTOMER_FIELD_GROUP,
  normalizeFieldName,
  suggestedCustomerFields,
} from "./custom-form-catalogue";
import { toCustomerFieldType } from "./custom-form-fields";

interface AddMenuSources {
  definitions: ElementDefinition[];
  properties: CustomerPropertyDefinition[];
  /** The normalized names of the suggested fields that are being created. */
  pendingNames: ReadonlySet<string>;
  onCreateField: () => void;
  onSuggestionAdded: (item: BuilderItem) => void;
}

export function buildCustomFormAddMenu(
  { definitions, properties, pendingNames, onCreateField, onSuggestionAdded }: AddMenuSources,
  { add, toOptions }: AddMenuTools,
): ActionMenuOption[] {
  const inGroups = (...groups: string[]) => toOptions(definitions.filter(({ group }) => groups.includes(group)));
  // Names are compared in normalized form, so a property called " Shoe  size" would hide a
  // suggestion called "shoe size".
  const existingNames = new Set(properties.map(({ name }) => normalizeFieldName(name)));

  const suggestions = suggestedCustomerFields
    .filter(({ name }) => !existingNames.has(normalizeFieldName(name)))
    .map(({ question: _question, ...property }): ActionMenuOption => {
      const { name } = property;
      // The name stands in for the type here, since only the icon and `createData` are used; the
      // item gets its real type on click.
      const { icon, createData } = buildCustomerFieldDefinition(name, property);
      // A suggestion being created stays listed, disabled and with a check mark, until its
      // property turns up in `properties` and the filter above drops it.
      const isPending = pendingNames.has(normalizeFieldName(name));
      return {
        key: `suggested-customer-field:${name}`,
        element: renderMenuEntry(name, icon, isPending && <Icon source={Check} size="small" />),
        disabled: isPending,
        onClick() {
          // There is no property ID yet, so the type carries a temporary one, which is replaced
          // once the property exists.
          const type = toCustomerFieldType(createId(`pending-customer-field:${name}`));
          const item = createItem(type, { ...createData(), pendingCustomerProperty: property });
          // The item must be in the form before its creation starts, because the result is later
          // applied to the item with this ID.
          add(item);
          onSuggestionAdded(item);
        },
      };
    });

  // Suggestions come first. The last entry of this joined list carries the divider that sets off
  // "New customer field"; an empty list draws none.
  const fields = [...suggestions, ...inGroups(CUSTOMER_FIELD_GROUP)];
  return [
    ...inGroups("contact"),
    {
      key: "customer-fields",
      element: renderMenuEntry("Customer field", AccountCircle),
      withDivider: true,
      options: [
        ...fields.map((option, at) => ({ ...option, withDivider: at === fields.length - 1 })),
        { key: "new-customer-field", element: renderMenuEntry("New customer field", Add), onClick: onCreateField },
      ],
    },
    {
      key: "default-fields",
      element: renderMenuEntry("Form field", TextBlock),
      options: inGroups("message", "answers", "choices"),
    },
  ];
}
