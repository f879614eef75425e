/*
 * Asks for confirmation before deleting a customer field, after finding out what still uses it.
 * The lookups are reduced to one state, and that state picks the title, the text and the action
 * button. Forms and other customer segments block the deletion, while membership in the lead
 * qualification alone is undone as part of it. The delete action detaches first where needed, then
 * deletes, tracks the deletion and closes the modal.
 */
import { type ReactNode, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Delete } from "@/icons/lib/Delete";
import { CustomFormsLink } from "@/routing/settings/CustomFormsLink";
import { trackCustomerFieldDeleted } from "@/services/analytics/custom-fields-settings.tracking";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { deleteCustomerField } from "@/services/customer-data/fields/customer-properties.update";
import { detachFromQualification } from "@/services/customer-data/fields/qualification-membership";
import {
  useCustomerFieldCategory,
  useCustomerFieldCategoryStatus,
} from "@/services/customer-data/fields/use-customer-field-category";
import { type FormReference, usePropertyFormsUsage } from "@/services/customer-data/fields/use-forms-usage";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import { segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { CategoryChangeError, getFieldRequestError } from "./customer-field-texts";
import styles from "./DeleteCustomFieldModal.module.css";

/**
 * How many forms are listed before the rest is unfolded. With 6 forms, 4 links show above a button
 * reading "Show 2 more".
 */
const FORMS_SHOWN = 4;

/**
 * The two blocked states offer no deletion. "loading" also stands for a failed lookup, which
 * `hasFailed` tells apart.
 */
type DeleteFieldState = "forms-blocked" | "loading" | "qualification-delete" | "qualification-blocked" | "unblocked";

function useDeleteFieldState(definition: CustomerPropertyDefinition) {
  const { forms, isUnresolved, isError } = usePropertyFormsUsage(definition.id);
  const status = useCustomerFieldCategoryStatus({ mustBeFresh: true })(definition);
  // Asks the same question with the qualified lead left out. If the answer is still
  // "qualification", something other than the lead qualification holds the field.
  const otherStatus = useCustomerFieldCategoryStatus({ mustBeFresh: true, excludeQualifiedLead: true })(definition);
  const { isInQualification } = usePropertyQualification();

  // The order of the checks matters. Known forms block the deletion whatever the segments say, so
  // that answer doesn't wait for the segment status. Everything else waits until both the forms
  // and the status are known, so an unfinished or failed lookup can't pass for "unblocked".
  function getState(): DeleteFieldState {
    if (!isUnresolved && forms.length > 0) return "forms-blocked";
    if (isUnresolved || status === "loading" || status === "error") return "loading";
    if (status !== "qualification") return "unblocked";
    // A field used by the lead qualification and by another segment has "qualification" in both
    // statuses and is blocked. Detaching it from the lead qualification wouldn't free it from the
    // other segment.
    return isInQualification(definition.id) && otherStatus !== "qualification"
      ? "qualification-delete"
      : "qualification-blocked";
  }
  return { state: getState(), forms, hasFailed: isError || status === "error" };
}

/**
 * Both lists are invalidated because `hasFailed` merges the failures of the two lookups and
 * doesn't say which one it was.
 */
function retryLookups(): void {
  void contactForms.list.invalidate();
  void segmentDefinitionsQuery.invalidate();
}

/**
 * Continues a sentence that the modal begins with the field's name, which is why both variants
 * start in lower case.
 */
function FormsUsageText({ forms, onNavigate }: { forms: FormReference[]; onNavigate: () => void }) {
  const [showsAll, setShowsAll] = useState(false);
  const links = forms.map(({ id, name }) => (
    <CustomFormsLink key={id} formId={id} onNavigate={onNavigate}>
      {name}
    </CustomFormsLink>
  ));
  // A single form is named within the sentence, so `links` holds exactly one element here.
  if (forms.length === 1) return <>is used in the form {links}. Remove it from that form first.</>;
  const shown = showsAll ? links : links.slice(0, FORMS_SHOWN);
  return (
    <>
      is used in <b>{forms.length} forms</b>. Remove it from these forms first:
      <ul className={styles.forms}>
        {shown.map((link) => (
          <li key={link.key}>{link}</li>
        ))}
      </ul>
      {shown.length < forms.length && (
        <Button kind="text" size="sm" onClick={() => setShowsAll(true)}>
          Show {forms.length - shown.length} more
        </Button>
      )}
    </>
  );
}

/**
 * Sentence endings placed after the field's name. "forms-blocked" has no entry on purpose of the
 * fallback in the modal, which renders the list of forms instead. A new state without an entry
 * would get that list too, unless it returns earlier as "loading" does.
 */
const BODIES: Partial<Record<DeleteFieldState, string>> = {
  "qualification-blocked": "is used by a customer segment. It can be deleted once no segment depends on it.",
  "qualification-delete":
    "will be removed from lead qualification and deleted, with its value for every customer. This can't be undone.",
  unblocked: "will be deleted, with its value for every customer. This can't be undone.",
};

const DETACH_ERROR = "Couldn't remove the field from qualification, so it wasn't deleted.";

const getDeleteError = (error: unknown) => getFieldRequestError(error, "Couldn't delete the field. Try again.");

/** Looks up afresh what uses a field, and deletes it only if that is nothing but the lead qualification. */
export function DeleteCustomFieldModal({
  definition,
  onClose,
}: {
  definition: CustomerPropertyDefinition;
  onClose: () => void;
}) {
  const navigate = useNavigate();
  const { state, forms, hasFailed } = useDeleteFieldState(definition);
  const getCategory = useCustomerFieldCategory();
  const { run, isPending } = useAsyncAction();
  // Affects only which button a field blocked by forms gets, not whether it may be deleted.
  const mayManageForms = usePermission(Permission.ManageContactForms);

  // Detaching comes first, and any outcome but success throws before the delete request, so the
  // field still exists when the detach error is shown. The two steps aren't one transaction: if
  // the deletion fails after a successful detach, the field remains but has left the
  // qualification.
  async function deleteField(): Promise<void> {
    const needsDetach = state === "qualification-delete";
    if (needsDetach) {
      const { outcome } = await detachFromQualification(definition.id);
      if (outcome !== "success") throw new CategoryChangeError(DETACH_ERROR);
    }
    await deleteCustomerField(definition.id);
    // A field that was just detached is tracked as "other", since it was no longer in the
    // qualification when it was deleted.
    trackCustomerFieldDeleted(definition, needsDetach ? "other" : getCategory(definition));
  }

  // Closes only when `run` gives a truthy result. Otherwise the modal stays open and the user can
  // try again.
  async function confirm(): Promise<void> {
    if (await run(deleteField, { successMessage: "Field deleted.", errorMessage: getDeleteError })) onClose();
  }

  function editField(): void {
    onClose();
    void navigate(SettingsPaths.EDIT_CUSTOMER_CUSTOM_FIELD(definition.id));
  }

  // Goes through the states from least to most certain, and each branch returns. The failed case
  // must come before the plain loading case, because both have the state "loading" and the
  // skeleton would otherwise hide the retry button.
  function getContent(): { title: ReactNode; body: ReactNode; action?: ReactNode } {
    if (state === "loading" && hasFailed) {
      return {
        title: "Couldn't check this field",
        body: (
          <>
            It can't be deleted without knowing where it is used.{" "}
            <Button kind="text" size="sm" onClick={retryLookups}>
              Try again
            </Button>
          </>
        ),
        // The page may read the rest by itself. No press meant for "Try again" then deletes the field.
        action: (
          <Button kind="destructive" size="lg" disabled>
            Delete field
          </Button>
        ),
      };
    }
    if (state === "loading") {
      return {
        title: <SkeletonText animated width={245} height={24} />,
        body: (
          <div role="status" aria-label="Checking where the field is used" className={styles.lines}>
            <SkeletonText animated width="92%" />
            <SkeletonText animated width="58%" />
          </div>
        ),
        action: <SkeletonText animated width={122} height={44} />,
      };
    }
    // Shared by the states that are left once loading is ruled out.
    const body = (
      <>
        <b>{definition.name}</b> {BODIES[state] ?? <FormsUsageText forms={forms} onNavigate={onClose} />}
      </>
    );
    // Users who may not manage contact forms get a button that only closes the modal, in place of
    // the way to the forms settings.
    if (state === "forms-blocked") {
      const action = mayManageForms ? (
        <RouteButton kind="primary" size="lg" to={SettingsPaths.CUSTOM_FORMS} onClick={() => onClose()}>
          View forms
        </RouteButton>
      ) : (
        <Button kind="primary" size="lg" onClick={onClose}>
          Close
        </Button>
      );
      return { title: "This field can't be deleted", body, action };
    }
    if (state === "qualification-blocked") {
      return {
        title: "This field can't be deleted",
        body,
        action: (
          <Button kind="primary" size="lg" onClick={editField}>
            Edit field
          </Button>
        ),
      };
    }
    // Only "unblocked" and "qualification-delete" get this far, so this is the one place with a
    // delete button that can be pressed. A new blocked state needs its own branch above.
    return {
      title: "Delete this field?",
      body,
      action: (
        <Button kind="destructive" size="lg" loading={isPending} onClick={confirm}>
          Delete field
        </Button>
      ),
    };
  }

  const { title, body, action } = getContent();
  // While the deletion is pending, the modal gets no close handler and Cancel is disabled, so the
  // user can't dismiss it before the result is known.
  return (
    <ModalPortal>
      <Modal size="small" aria-label="Delete field" onClose={isPending ? undefined : onClose}>
        <ModalActionContent
          title={title}
          icon={<Icon source={Delete} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <>
              <Button size="lg" disabled={isPending} onClick={() => onClose()}>
                Cancel
              </Button>
              {action}
            </>
          }
        >
          <Text as="div" textWrap="balance" className={styles.body}>
            {body}
          </Text>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
