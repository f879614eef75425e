/*
 * Frames the screens that add and edit a customer field, and settles where they lead afterwards.
 * The location's state is turned into one target, which serves both the page's back link and the
 * function that leaves after saving. The page shell works out the back link itself, so a route
 * calls the hook only for its own needs. The sections all edit the one form object they are given.
 */
import type { ReactNode } from "react";
import { useLocation, useNavigate } from "react-router";
import type { CustomerFieldForm } from "@/customer-details/fields/definition/ChoicesField";
import { CustomerCustomFieldFormFields } from "@/customer-details/fields/definition/CustomerCustomFieldFormFields";
import { FieldCategoryControl } from "@/customer-details/fields/definition/FieldCategoryControl";
import { Page } from "@/design-system/page/Page";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { getSafeReturnTo } from "@/foundation/paths/add-customer-field-navigation";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";

/** Where the editor leads back to: the screen that opened it, or else the list of fields. */
export function useLeaveFieldEditor() {
  const navigate = useNavigate();
  const returnTo = getSafeReturnTo(useLocation().state);
  const to = returnTo ?? SettingsPaths.CUSTOMER_CUSTOM_FIELDS;
  return {
    back: { to, label: returnTo ? "Back" : "Back to customer fields" },
    // Replaces the editor's history entry, so the browser's Back button doesn't reopen a form that
    // is done with.
    leave: () => void navigate(to, { replace: true }),
  };
}

export function FieldEditorPage({ title, children }: { title: string; children: ReactNode }) {
  return (
    <Page title={title} back={useLeaveFieldEditor().back} width="base">
      {children}
    </Page>
  );
}

/**
 * Without `isNew` the type of the field is read-only; the category section depends on the flag
 * alone.
 */
export function FieldEditorSections({ form, isNew = false }: { form: CustomerFieldForm; isNew?: boolean }) {
  const { isFlagOn } = usePropertyQualification();
  return (
    <>
      <SettingsSection title="Field" description="What your team fills in about a customer.">
        <CustomerCustomFieldFormFields form={form} typeFieldMode={isNew ? "editable" : "readonly"} />
      </SettingsSection>
      {isFlagOn && (
        <SettingsSection title="Category" description="Where the field shows in a customer's details.">
          <FieldCategoryControl form={form} />
        </SettingsSection>
      )}
    </>
  );
}
