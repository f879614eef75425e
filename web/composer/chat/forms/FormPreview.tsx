/*
 * Shows a form's name, the texts of its fields as a list and, with the permission to manage
 * contact forms, a link to the form's settings.
 */
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { RouteLink } from "@/design-system/link/RouteLink";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { ContactForm } from "@/services/fernholt/contact-forms/contact-forms.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import styles from "./forms.module.css";

/** A form's name and what it asks. */
export function FormPreview({ form }: { form: ContactForm }) {
  const mayManage = usePermissionState(Permission.ManageContactForms).hasPermission;
  // Filters and converts in one pass, as an empty array drops the field. Values that are empty or
  // not strings go, and so does the submit button: a field "Your email" and a submit "Send" leave
  // one line.
  const lines = (form.settings.fields ?? []).flatMap(({ ID, type, value }) =>
    typeof value === "string" && value && type !== "submit" ? { ID, text: markdownToPlainText(value) } : [],
  );
  return (
    <div className={styles.preview}>
      <strong>{form.name}</strong>
      {lines.length > 0 && (
        <ul className={styles.preview__fields}>
          {lines.map(({ ID, text }) => (
            <li key={ID}>{text}</li>
          ))}
        </ul>
      )}
      {mayManage && (
        <RouteLink bold to={SettingsPaths.EDIT_CUSTOM_FORM(form.ID)} className={styles.preview__link}>
          View details
        </RouteLink>
      )}
    </div>
  );
}
