/*
 * Lists the customer fields with their type, description, optional category and the forms that use
 * them. Each definition is joined with its category status and forms usage into one row, from
 * which the column renderers draw their cells. Both lookups can still be loading while the table
 * is already shown, so those cells handle the waiting state themselves. Editing navigates away,
 * whereas deleting opens a modal held in this component's state.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { categoryLabels } from "@/customer-details/fields/definition/customer-field-texts";
import { DeleteCustomFieldModal } from "@/customer-details/fields/definition/DeleteCustomFieldModal";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { ROW_MENU_COLUMN, RowMenu } from "@/design-system/table/RowMenu";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf } from "@/foundation/format/numbers";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { CustomFormsLink } from "@/routing/settings/CustomFormsLink";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { CUSTOMER_FIELD_TYPES, getFieldTypeKey } from "@/services/customer-data/fields/customer-property-type-registry";
import {
  type CustomerFieldCategoryStatus,
  useCustomerFieldCategoryStatus,
} from "@/services/customer-data/fields/use-customer-field-category";
import { type FormsUsage, useCustomFormsUsageIndex } from "@/services/customer-data/fields/use-forms-usage";
import styles from "./CustomerFields.module.css";

/**
 * Carries all that a cell needs, callbacks included, so the columns can be defined once outside
 * the component.
 */
interface FieldRow {
  definition: CustomerPropertyDefinition;
  categoryStatus: CustomerFieldCategoryStatus;
  formsUsage: FormsUsage;
  onEdit: () => void;
  onDelete: () => void;
}

/**
 * The test ID tells the two loading cells apart.
 */
const renderSkeleton = (testId: string) => (
  <div data-testid={testId}>
    <SkeletonText animated width={80} height={16} />
  </div>
);

/**
 * Icon and label depend on the key derived from the definition, not on its raw type, so a string
 * with allowed values can be shown differently from free text.
 */
function renderType({ definition }: FieldRow) {
  const { icon, label } = CUSTOMER_FIELD_TYPES[getFieldTypeKey(definition)];
  return (
    <div className={styles.inline}>
      <Icon source={icon} />
      {label}
    </div>
  );
}

function renderCategory({ categoryStatus: status }: FieldRow) {
  if (status === "loading") return renderSkeleton("category-cell-skeleton");
  // Any other status leaves the cell empty. The check also narrows the status to the two values
  // used for the label below.
  if (status !== "qualification" && status !== "context") return null;
  return (
    <div className={styles.inline}>
      <Pill size="sm" kind={status === "qualification" ? "success" : "default"} value={categoryLabels[status]} />
    </div>
  );
}

function renderForms({ formsUsage: { isError, isUnresolved, forms } }: FieldRow) {
  // An error leaves the cell blank instead of showing "-", which would claim that no form uses the
  // field. It is tested first, so a failed lookup doesn't show a skeleton.
  if (isError) return null;
  if (isUnresolved) return renderSkeleton("used-in-cell-skeleton");
  // Only the first two entries matter for the link: with one form it gets that form's ID, with two
  // or more it gets none, as no single form could be meant. The tooltip names all of them either
  // way.
  const [first, second] = forms;
  // Reached only when usage is known, so the dash really means that no form asks for this field.
  if (!first) return "-";
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      triggerClassName={styles.inline}
      triggerRenderer={
        <CustomFormsLink formId={second ? undefined : first.id}>{countOf(forms.length, "form")}</CustomFormsLink>
      }
    >
      {forms.map(({ id, name }) => (
        <div key={id}>{name}</div>
      ))}
    </Tooltip>
  );
}

/**
 * The field's name is passed as the menu's subject, so that the menus of different rows can be
 * told apart.
 */
function CustomerFieldRowActions({ definition, onEdit, onDelete }: FieldRow) {
  return (
    <RowMenu
      subject={definition.name}
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: onEdit },
        { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: onDelete },
      ]}
    />
  );
}

/**
 * Defined once at module level, so the array stays the same between renders. Name is the only
 * column marked sortable.
 */
const customerFieldColumns: TableColumn<FieldRow>[] = [
  {
    key: "name",
    header: "Name",
    size: 120,
    fullWidth: true,
    sortable: true,
    // The cell renders an element, so sorting needs the plain name.
    sortValue: ({ definition }) => definition.name,
    renderCell: ({ definition }) => <OverflowTooltipText text={definition.name} />,
  },
  { key: "type", header: "Type", size: 138, renderCell: renderType },
  {
    key: "description",
    header: "Description",
    size: 100,
    fullWidth: true,
    // The description is optional, and the tooltip text gets an empty string when there is none.
    renderCell: ({ definition }) => <OverflowTooltipText text={definition.description ?? ""} />,
  },
  { key: "category", header: "Category", size: 152, renderCell: renderCategory },
  {
    key: "usedIn",
    header: (
      <div className={styles.inline}>
        Forms
        <LabelInfoTooltip
          aria-label="About Forms"
          content={
            <>
              <CustomFormsLink className={styles["tooltip-link"]}>Custom forms</CustomFormsLink> that ask customers for
              this field.
            </>
          }
        />
      </div>
    ),
    size: 94,
    renderCell: renderForms,
  },
  { ...ROW_MENU_COLUMN, renderCell: (row) => <CustomerFieldRowActions {...row} /> },
];

/**
 * Derived from the full list, so a column added there appears in both variants and in the same
 * order.
 */
const COLUMNS_WITHOUT_CATEGORY = customerFieldColumns.filter(({ key }) => key !== "category");

export function CustomerFieldsTable({
  definitions,
  showCategory,
}: {
  definitions: CustomerPropertyDefinition[];
  showCategory: boolean;
}) {
  const navigate = useNavigate();
  // Returns a lookup function, as does the hook below, so that one call serves all rows; hooks
  // couldn't be called inside the `map`.
  const getCategoryStatus = useCustomerFieldCategoryStatus();
  const getFormsUsage = useCustomFormsUsageIndex();
  // Holds the whole definition, not its ID, so the modal keeps its data even if the row disappears
  // from the list. Undefined means that no modal is open.
  const [fieldToDelete, setFieldToDelete] = useState<CustomerPropertyDefinition>();
  const rows = definitions.map(
    (definition): FieldRow => ({
      definition,
      categoryStatus: getCategoryStatus(definition),
      formsUsage: getFormsUsage(definition),
      // Shared by the menu's Edit action and a click on the row. `void` discards what `navigate`
      // may return, as the callback's type promises nothing.
      onEdit: () => void navigate(SettingsPaths.EDIT_CUSTOMER_CUSTOM_FIELD(definition.id)),
      onDelete: () => setFieldToDelete(definition),
    }),
  );
  // The modal sits next to the table, not in a row, so it doesn't depend on that row staying
  // rendered. Closing it clears the state and unmounts it.
  return (
    <>
      <Table
        data={rows}
        columns={showCategory ? customerFieldColumns : COLUMNS_WITHOUT_CATEGORY}
        getRowId={({ definition }) => definition.id}
        size="large"
        pinnedHeader
        tableHeight="100%"
        onRowClick={({ item }) => item.onEdit()}
      />
      {fieldToDelete && (
        <DeleteCustomFieldModal definition={fieldToDelete} onClose={() => setFieldToDelete(undefined)} />
      )}
    </>
  );
}
