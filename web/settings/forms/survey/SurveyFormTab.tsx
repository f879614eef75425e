/*
 * Loads, edits, publishes and saves a form made in the builder, for the pre-chat, post-chat and
 * offline types. SurveyFormTab gathers the survey and its settings, then mounts SurveyEditor,
 * which keeps two copies of the values: those in the form, and saved, the baseline for finding
 * changes. The publish switch writes on its own, apart from the submit button. A submit is split
 * into up to three writes, and each one moves its own part of saved forward when it succeeds, so a
 * failure leaves only the rest marked as changed.
 */
import { isEqual } from "es-toolkit";
import { type ReactNode, useState } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { CheckboxField, TextField, useBoundField } from "@/design-system/form/bound-fields";
import { type SchemaForm, useSchemaForm } from "@/design-system/form/use-schema-form";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { track } from "@/services/analytics/analytics.instance";
import { surveyQuery } from "@/services/configuration/forms/forms.get";
import { type ChatForm, FormType } from "@/services/configuration/forms/forms.types";
import { saveSurveyEdits, setSurveyPublished } from "@/services/configuration/forms/forms.update";
import { useGetAgentAssignedChatTeams } from "@/services/configuration/groups/use-get-agent-assigned-chat-teams";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import type { BuilderItem } from "../../form-builder/builder-items";
import { BuilderPreview, useEditedField } from "../../form-builder/ChatFormPreview";
import { FormBuilder } from "../../form-builder/FormBuilder";
import { ShowInWidgetToggle, useOptimisticSwitch } from "../../form-builder/ShowInWidgetToggle";
import {
  describeEnabled,
  FormBaseline,
  FormScreen,
  getSubmitLabel,
  SAVE_MESSAGES,
  showInvalidToast,
  useTrackFormOpened,
} from "../FormScreen";
import { useFormsTeam } from "../use-forms-team";
import { getElementDefinitions, getInitialItems } from "./survey-catalogues";
import { getWidgetIdentity, itemsToForm, mergeServerIds, type SurveyFormType } from "./survey-mapper";
import {
  createSurveySchema,
  isExternalEmailChanged,
  type SurveyFormValues,
  trackElementChanges,
} from "./survey-values";
import { type SurveySettings, useSurveySettings } from "./use-survey-settings";

interface SurveyFormTabProps {
  formType: SurveyFormType;
  description: string;
  /**
   * Its presence also tells FormBaseline that the screen has a header.
   */
  header?: ReactNode;
  /** For the preview, in its stored form. */
  privacyNotice?: string;
}

/** The screen of a form that is made in the builder. */
export function SurveyFormTab(props: SurveyFormTabProps) {
  const groupId = useFormsTeam();
  const query = surveyQuery.useQuery({ type: props.formType, groupId });
  const settings = useSurveySettings(props.formType, groupId);
  useTrackFormOpened(groupId);
  // The editor mounts once the survey is there, because it builds its starting items from it in a
  // state initializer.
  return (
    <FormBaseline queries={[query, ...settings.queries]} withHeader={props.header !== undefined}>
      {query.data && <SurveyEditor {...props} {...{ groupId, settings }} survey={query.data} />}
    </FormBaseline>
  );
}

interface SurveyEditorProps extends SurveyFormTabProps {
  groupId: number;
  survey: ChatForm;
  settings: SurveySettings;
}

/** The switch saves at once, and leaves the builder's unsaved edits out. */
function usePublishToggle({ formType, groupId, survey, settings }: SurveyEditorProps) {
  const { run } = useAsyncAction();
  // The offline form keeps its switch in the settings, the other types in the survey itself.
  // Reading, writing and tracking all branch on this, so they have to agree.
  const isOffline = formType === FormType.Offline;
  const team_id = String(groupId);

  // Tracking follows the awaited write in both branches, so a change that failed isn't counted.
  async function write(isOn: boolean) {
    if (isOffline) {
      await settings.saveOfflineFormShown(isOn);
      track().offlineFormShowInWidgetToggled({ location: "settings_forms", team_id, toggle: isOn ? "on" : "off" });
    } else {
      await setSurveyPublished({ type: formType, groupId }, isOn);
      track().widgetFormToggled({ enabled: describeEnabled(isOn), form_type: formType, team_id });
    }
  }

  // An enabled flag that is missing counts as off.
  return useOptimisticSwitch(isOffline ? settings.isOfflineFormShown : survey.enabled === true, (isOn) =>
    run(() => write(isOn), SAVE_MESSAGES),
  );
}

function SurveyEditor(props: SurveyEditorProps) {
  const { formType, groupId, survey, settings, header, description, privacyNotice } = props;
  const { isSingleTeam } = useGetAgentAssignedChatTeams();
  const managesTeams = usePermission(Permission.ManageChattingTeams);
  // Runs once, so later changes to the survey or the settings don't reach the form. Team routing
  // is hidden from the start only for users who have a single team and can't manage teams. With
  // the permission, an existing element stays and can be removed.
  const [saved, setSaved] = useState<SurveyFormValues>(() => ({
    items: getInitialItems(survey, formType, isSingleTeam && !managesTeams),
    ...settings.values,
  }));
  // The schema is built from saved, so it is made anew when part of a save moves the baseline. In
  // this mode the fields aren't validated until the first submit.
  const form = useSchemaForm({ schema: createSurveySchema(saved), saved, mode: "onSubmit" });
  const items = useBoundField<SurveyFormValues, BuilderItem[]>({ control: form.control, name: "items" });
  // One that is left from the time of several teams can be removed, and then isn't offered any more.
  const hasTeamRouting = items.value.some(({ type }) => type === "group");
  // Depends on the items as they are now: with a single team, a form that holds a "group" item
  // gets the full catalogue, and once that item is removed the next render uses the one without
  // team routing.
  const definitions = getElementDefinitions(formType, isSingleTeam && !hasTeamRouting);
  const publishing = usePublishToggle(props);
  // Set by a failed submit, and cleared by a discard or by a change in the number of items.
  const [showErrors, setShowErrors] = useState(false);
  const { shownField, onEdit } = useEditedField(definitions);

  // A different length means that an item was added or removed. Going from 3 items to 4 hides the
  // errors, so a new item doesn't start out marked as wrong, while editing or reordering the 3
  // leaves them visible.
  function changeItems(changed: BuilderItem[]) {
    if (changed.length !== items.value.length) setShowErrors(false);
    items.onChange(changed);
  }

  /** The items count as saved even if another part of the save fails, so that Cancel shows what is stored. */
  async function saveItems(sent: BuilderItem[]) {
    // Both sides of the comparison get the same form type and switch position, so they differ by
    // the items alone.
    const toForm = (edited: BuilderItem[]) => itemsToForm(edited, formType, publishing.on);
    const stored = await saveSurveyEdits({ type: formType, groupId }, toForm(saved.items), toForm(sent));
    // The form may have been edited while the request ran. The server's ids are therefore merged
    // into its current items, not into those that were sent.
    form.setValue("items", mergeServerIds(form.getValues("items"), sent, stored));
    // The baseline is what was sent, with the server's ids. Edits made in the meantime stay out of
    // it and still count as unsaved.
    setSaved((before) => ({ ...before, items: mergeServerIds(sent, sent, stored) }));
    // Inside this call, saved is still the value from before setSaved, so the items are compared
    // with the ones stored earlier.
    trackElementChanges(saved.items, sent, { form_type: formType, team_id: String(groupId) });
  }

  // Keeps the baseline equal to what counts as stored: the trimmed address when the option is on,
  // and none when it is off.
  async function saveExternalEmail(values: SurveyFormValues) {
    await settings.saveExternalEmail(values, saved);
    const { externalEmailEnabled } = values;
    const externalEmail = externalEmailEnabled ? values.externalEmail.trim() : "";
    // The updater takes the latest state because saveItems can finish at about the same time.
    // Spreading saved instead would undo the items it has just set.
    setSaved((before) => ({ ...before, externalEmailEnabled, externalEmail }));
  }

  // Writes only what differs from saved, so a retry after a partial failure skips the parts that
  // went through. A part without changes gives false, which Promise.all treats as done. If either
  // write fails, the campaign setting isn't sent, but the other write still runs to its end.
  async function save(values: SurveyFormValues) {
    // Both at once, so that the user is told in one go of what colleagues have changed.
    await Promise.all([
      !isEqual(values.items, saved.items) && saveItems(values.items),
      isExternalEmailChanged(values, saved) && saveExternalEmail(values),
    ]);
    const { showAfterCampaign } = values;
    // Reached only after both writes above have succeeded.
    if (showAfterCampaign === saved.showAfterCampaign) return;
    await settings.saveShowAfterCampaign(showAfterCampaign);
    track().widgetFormCampaignSettingChanged({ enabled: describeEnabled(showAfterCampaign) });
    setSaved((before) => ({ ...before, showAfterCampaign }));
  }

  // Unsaved items go to the preview, while the switch and the submit label follow the published
  // state.
  return (
    <FormScreen
      {...{ form, header, description }}
      toggle={<ShowInWidgetToggle {...publishing} isToggling={publishing.isToggling || form.isSaving} />}
      preview={
        <BuilderPreview
          {...{ definitions, privacyNotice, shownField }}
          {...getWidgetIdentity(formType)}
          items={items.value}
        />
      }
      submitLabel={getSubmitLabel(publishing.on)}
      // Both write the whole form, so they must not cross.
      submitDisabled={publishing.isToggling}
      onSubmit={save}
      onInvalid={(errors) => {
        // Errors in items are marked in the builder, and the toast gets the message of the email
        // field, which is undefined when the items alone are invalid.
        if (errors.items) setShowErrors(true);
        showInvalidToast(errors.externalEmail?.message);
      }}
      onDiscard={() => setShowErrors(false)}
    >
      {settings.canAddExternalEmail && <ExternalEmailSetting form={form} savedEmail={saved.externalEmail} />}
      <FormBuilder {...{ definitions, showErrors, onEdit }} items={items.value} onChange={changeItems} />
      {formType === FormType.Prechat && (
        <CheckboxField
          control={form.control}
          name="showAfterCampaign"
          description="When it's off, customers who respond to a campaign start chatting right away."
        >
          Also show this form after a campaign
        </CheckboxField>
      )}
    </FormScreen>
  );
}

interface ExternalEmailSettingProps {
  form: SchemaForm<SurveyFormValues, SurveyFormValues>;
  savedEmail: string;
}

/**
 * The checkbox and the address are two fields of the same form. The address input is mounted only
 * while the box is checked, so its value has to be managed here when the box changes.
 */
function ExternalEmailSetting({ form, savedEmail }: ExternalEmailSettingProps) {
  const { control } = form;
  const isEnabled = useBoundField<SurveyFormValues, boolean>({ control, name: "externalEmailEnabled" });

  // Either way, the address goes back to the last saved one: text typed before unchecking is
  // dropped, and checking again starts from the stored address. The error belongs to the dropped
  // text, so it goes too.
  function change(isOn: boolean) {
    isEnabled.onChange(isOn);
    form.setValue("externalEmail", savedEmail, { shouldDirty: true });
    form.clearErrors("externalEmail");
  }

  return (
    <>
      <Checkbox
        checked={isEnabled.value}
        description="Each message becomes a ticket, and a copy goes to an inbox of your choice."
        onChange={({ target }) => change(target.checked)}
      >
        Send messages to an external email address
      </Checkbox>
      {isEnabled.value && (
        <TextField
          control={control}
          name="externalEmail"
          autoFocus={isChoiceClicked()}
          inputSize="sm"
          placeholder="Enter an email address"
          aria-label="Enter an email address"
        />
      )}
    </>
  );
}
