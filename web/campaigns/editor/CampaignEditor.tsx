/*
 * Holds the state of one campaign being edited and shares it with the header, the conditions panel
 * and the message editor through a context. Fields send partial changes, the errors are derived
 * from the resulting values, and the first error blocks publishing. Submitting converts the values
 * back into a campaign and hands it to the route, which stores it and navigates. A separate store
 * learns whether there are unsaved changes, so that navigation can be guarded from outside.
 */
import { type KeyboardEvent, useCallback, useLayoutEffect, useMemo, useState } from "react";
import { flushSync } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { Page } from "@/design-system/page/Page";
import { Replace } from "@/icons/lib/Replace";
import { getCampaignsListPath } from "../campaign-paths";
import type { Campaign } from "../model/campaign.types";
import { readTargeting } from "../model/stored-targeting";
import styles from "./CampaignEditor.module.css";
import { CampaignConditionsPanel } from "./conditions/CampaignConditionsPanel";
import { fromCampaignEditorForm, hasFormChanges, toCampaignEditorForm } from "./form/editor-form";
import { getFormErrors } from "./form/editor-schema";
import { CampaignFormContext, type FormChange } from "./form/form-context";
import { CampaignNameEdit } from "./header/CampaignNameEdit";
import { CampaignPublishButton } from "./header/CampaignPublishButton";
import { CampaignScheduleControl } from "./header/CampaignScheduleControl";
import { MessageEditor } from "./message/MessageEditor";
import { useUnsavedChangesStore } from "./unsaved-changes-store";

interface CampaignEditorProps {
  /** Read once: remount the editor to open another campaign. */
  initialGreeting: Campaign;
  isEditing: boolean;
  templateName?: string;
  /** Stores the campaign, calls `onStored` and leaves the editor. Resolves to false when it couldn't be stored. */
  handleOnSubmit: (campaign: Campaign, onStored: () => void) => Promise<boolean>;
  onTemplateChange?: () => void;
}

export function CampaignEditor(props: CampaignEditorProps) {
  const { isEditing, templateName, handleOnSubmit, onTemplateChange } = props;
  const [campaign] = useState(props.initialGreeting);
  const [values, setValues] = useState(() => toCampaignEditorForm(campaign));
  // Counts the stored rules that the targeting model can't read; taken once, from the campaign as
  // it was opened.
  const [unreadRulesCount] = useState(() => readTargeting(campaign.storedRules ?? []).unreadRules.length);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const [isPending, setIsPending] = useState(false);
  const [isStored, setIsStored] = useState(false);
  const [isUploading, setIsUploading] = useState(false);
  // Merges into the latest values, so two changes made in a row don't overwrite each other. A
  // function receives those values; an object is spread over them. The identity never changes,
  // which keeps effects that depend on it quiet.
  const change = useCallback(
    (next: FormChange) => setValues((now) => ({ ...now, ...(typeof next === "function" ? next(now) : next) })),
    [],
  );
  const form = useMemo(
    () => ({ values, errors: getFormErrors(values), isSubmitted, change }),
    [values, isSubmitted, change],
  );
  // An upload goes before any form error. Undefined means that the campaign can be published.
  const blocker = isUploading ? "The image is still uploading" : Object.values(form.errors)[0];

  // The guard stays while saving, because the request may still fail.
  const isGuarded = !isStored && hasFormChanges(campaign, values);
  // Runs before the browser paints, and within the flushSync that lifts the guard. The cleanup
  // resets the store, so a closed editor leaves no guard behind.
  useLayoutEffect(() => {
    const { setHasUnsavedChanges } = useUnsavedChangesStore.getState();
    setHasUnsavedChanges(isGuarded);
    return () => setHasUnsavedChanges(false);
  }, [isGuarded]);

  // A group can be passed by the publish button; otherwise the form's own one applies.
  async function submit(groupId = values.groupId) {
    // Set before the check, so a blocked attempt still marks the form as submitted.
    setIsSubmitted(true);
    if (blocker || isPending) return;
    // Keeps the chosen group in the form if saving fails. The values of this render don't have it
    // yet, which is why it is added again below.
    change({ groupId });
    setIsPending(true);
    // Synchronous, or the guard would block the navigation that follows.
    const liftGuard = () => flushSync(() => setIsStored(true));
    // After a success the editor stays locked until the list replaces it, so that nothing is published twice.
    setIsPending(await handleOnSubmit(fromCampaignEditorForm(campaign, { ...values, groupId }), liftGuard));
  }

  // Applies to single-line inputs only: in a textarea, Enter is part of the text.
  function showErrorsOnEnter({ key, target }: KeyboardEvent) {
    if (key === "Enter" && target instanceof HTMLInputElement) setIsSubmitted(true);
  }

  return (
    <CampaignFormContext value={form}>
      <div className={styles.editor}>
        <Page
          title={templateName ?? (isEditing ? "Edit campaign" : "New campaign")}
          back={{ to: getCampaignsListPath(), label: "Back to campaigns" }}
          titleAdornment={
            <div className={styles.name} inert={isPending}>
              <CampaignNameEdit
                {...(isEditing ? { currentCampaignId: campaign.id } : { suggestedName: campaign.name })}
              />
              {onTemplateChange && (
                <div className={styles["template-switch"]}>
                  <Button kind="plain" size="sm" icon={Replace} onClick={onTemplateChange}>
                    <span className={styles["template-switch__label"]}>Change template</span>
                  </Button>
                </div>
              )}
            </div>
          }
          actions={
            <>
              <div className={styles.schedule} inert={isPending}>
                <CampaignScheduleControl />
              </div>
              <CampaignPublishButton
                {...{ templateName, isPending, isEditing }}
                disabledReason={blocker}
                onSubmit={submit}
              />
            </>
          }
          width="wide"
        >
          {/* Not a form element: saving publishes, so Enter in a field must never submit. */}
          {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys come from the fields inside. */}
          <div className={styles.body} inert={isPending} onKeyDown={showErrorsOnEnter}>
            <CampaignConditionsPanel unreadRulesCount={unreadRulesCount} />
            <MessageEditor onUploadingChange={setIsUploading} />
          </div>
        </Page>
      </div>
    </CampaignFormContext>
  );
}
