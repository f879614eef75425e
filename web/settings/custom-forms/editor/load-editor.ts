import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { loadWidgetModule } from "@/widget/preview/load-widget-module";

/** Resolves to null for a viewer from whom the layout withholds the editor. */
export async function loadEditor(contactFormID?: string) {
  if (!(await checkPermission(Permission.ManageContactForms))) return null;
  void loadWidgetModule();
  void contactForms.list.prefetch();
  const [customerProperties] = await Promise.all([
    customerPropertyDefinitionsQuery.ensure(),
    // No push reports a colleague's change, and a save replaces every field.
    contactFormID && contactForms.record.fetch(contactFormID),
  ]);
  return { customerProperties };
}
