/*
 * Loads, edits and saves a team's no-response form, whose parts are stored in different places:
 * the message and email field in a survey, the confirmation in the translations, and the minutes
 * and visibility in the team's properties. `NoResponseForm` gathers the queries and passes plain
 * values to `NoResponseEditor`, which mounts inside the baseline. The submit button and the
 * visibility switch share one `save`, so turning the form on or off also validates and stores the
 * pending edits.
 */
import { uniq } from "es-toolkit";
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { Alert } from "@/design-system/alert/Alert";
import { PickerField, SwitchField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { RouteLink } from "@/design-system/link/RouteLink";
import { countOf } from "@/foundation/format/numbers";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { track } from "@/services/analytics/analytics.instance";
import { ConfigurationApiError, ConfigurationApiErrorType } from "@/services/configuration/configuration-api.error";
import { surveyQuery } from "@/services/configuration/forms/forms.get";
import { type ChatForm, FormType } from "@/services/configuration/forms/forms.types";
import { saveSurveyEdits, updateSurvey } from "@/services/configuration/forms/forms.update";
import { translationsQuery, updateTranslations } from "@/services/configuration/forms/translations.list";
import { isManualRoutingGroup } from "@/services/configuration/properties/manual-routing";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { type Properties, PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useUpdateGroupProperties } from "@/services/configuration/properties/properties.update-group";
import { GroupChatsPropertyName } from "@/services/configuration/properties/property-names";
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
import { TextCard } from "../TextCard";
import { englishTexts, useTeamProperties } from "../team-properties";
import { useFormsTeam } from "../use-forms-team";
import { NoResponsePreview } from "./NoResponsePreview";
import {
  CONFIRMATION_KEY,
  type NoResponseValues,
  noResponseSchema,
  readNoResponseValues,
  toNoResponseFields,
} from "./no-response-values";

const { NO_RESPONSE_FORM_ENABLED, NO_RESPONSE_FORM_TIMEOUT } = GroupChatsPropertyName;
const WAITING_MINUTES = [1, 2, 3, 5, 10, 15, 30];

export default function NoResponseForm() {
  const groupId = useFormsTeam();
  const properties = useTeamProperties(groupId, PropertyNamespace.Chats);
  const license = licensePropertiesQuery.useQuery({});
  const texts = translationsQuery.useQuery(englishTexts(groupId));
  const survey = surveyQuery.useQuery({ type: FormType.AskForEmail, groupId }, { retry: false });
  useTrackFormOpened(groupId);
  // A team that has never saved this form gets a NotFound error. That is a normal start with
  // default texts, so it must not show as a failed load, and the query above doesn't retry it.
  const isAbsent =
    survey.error instanceof ConfigurationApiError && survey.error.errorType === ConfigurationApiErrorType.NotFound;
  // A failed license query is passed on as no error, so it doesn't keep the form from opening.
  // `isManualRoutingGroup` then has to decide without license data.
  return (
    <FormBaseline
      queries={[
        properties.query,
        texts,
        { ...survey, isError: survey.isError && !isAbsent },
        { ...license, isError: false },
      ]}
    >
      <NoResponseEditor
        groupId={groupId}
        survey={survey.data}
        initialValues={readNoResponseValues(survey.data, texts.data ?? {}, properties.values)}
        isEnabled={properties.values[NO_RESPONSE_FORM_ENABLED] === true}
        isManualRouting={isManualRoutingGroup(properties.query.data?.properties, license.data)}
      />
    </FormBaseline>
  );
}

interface NoResponseEditorProps {
  groupId: number;
  /**
   * Undefined until the team has saved its first form, which decides between creating and merging
   * in `save`.
   */
  survey: ChatForm | undefined;
  initialValues: NoResponseValues;
  /** As stored. Under manual routing the form isn't shown, whatever this says. */
  isEnabled: boolean;
  isManualRouting: boolean;
}

function NoResponseEditor({ groupId, survey, initialValues, isEnabled, isManualRouting }: NoResponseEditorProps) {
  // Keeps the values of the first render as the starting point. `initialValues` is computed anew
  // on each render of the parent, and a refetch must not move the baseline under the user's edits.
  const [saved] = useState(initialValues);
  const form = useSchemaForm({ schema: noResponseSchema, saved });
  const { control } = form;
  // Follows the unsaved values, so the preview changes while typing and the confirmation card
  // comes and goes with its switch.
  const [message, isEmailEnabled, confirmation] = useWatch({
    control,
    name: ["message", "isEmailEnabled", "confirmation"],
  });
  const { mutateAsync: updateProperties } = useUpdateGroupProperties();
  const paths = useTeamManagementPaths();

  /** The switch comes last, so that a failure can't show a form without its texts. Only the switch gives `isOn`. */
  async function save(values: NoResponseValues, opened: NoResponseValues, isOn?: boolean) {
    const key = { type: FormType.AskForEmail, groupId };
    // `before` holds the values from when the editor was opened and goes along as `opened`. The
    // minutes pass it, the visibility write doesn't.
    const write = (chats: Properties[string], before?: Properties[string]) =>
      updateProperties({ group_id: groupId, properties: { chats }, opened: before && { chats: before } });
    const toTimeout = ({ timeoutMin }: NoResponseValues) => ({ [NO_RESPONSE_FORM_TIMEOUT]: Number(timeoutMin) });
    // `enabled` here belongs to the survey and is set to true on each save. Whether the widget
    // shows the form is decided by the separate team property.
    const toForm = (content: NoResponseValues) => ({ enabled: true, fields: toNoResponseFields(content, survey) });
    // The three writes run side by side, so when one fails the others may be stored already.
    // Unchanged minutes put a plain `false` in the list, which `Promise.all` accepts as a finished
    // entry. An existing survey is saved as edits against the opened content, a missing one is
    // created whole.
    await Promise.all([
      survey
        ? saveSurveyEdits(key, { ...toForm(opened), enabled: survey.enabled }, toForm(values))
        : updateSurvey(key, toForm(values)),
      updateTranslations(
        englishTexts(groupId),
        { [CONFIRMATION_KEY]: values.confirmation },
        { [CONFIRMATION_KEY]: opened.confirmation },
      ),
      values.timeoutMin !== opened.timeoutMin && write(toTimeout(values), toTimeout(opened)),
    ]);
    // An ordinary save ends here and leaves the stored visibility alone. Under manual routing that
    // matters, because the switch shows off while the stored flag may be on.
    if (isOn === undefined) return;
    await write({ [NO_RESPONSE_FORM_ENABLED]: isOn });
    track().widgetFormToggled({
      enabled: describeEnabled(isOn),
      form_type: FormType.AskForEmail,
      team_id: String(groupId),
    });
  }

  // The switch goes through the same submit as the button. Invalid values therefore stop the
  // toggle before anything is written, and a toast tells why.
  const visibility = useOptimisticSwitch(isEnabled && !isManualRouting, (isOn) =>
    form.submit({
      ...SAVE_MESSAGES,
      onSubmit: (values, opened) => save(values, opened, isOn),
      onInvalid: () => showInvalidToast(),
    }),
  );
  // Adds the stored minutes if they aren't among the choices, or the picker would have no option
  // for its own value. A stored 7 gives 1, 2, 3, 5, 7, 10, 15, 30, and a stored 10 adds nothing.
  // The comparison is numeric, since the default sort would put 10 before 2.
  const minutes = uniq([...WAITING_MINUTES, Number(saved.timeoutMin)]).sort((a, b) => a - b);

  return (
    <FormScreen
      form={form}
      description="Let customers know what happens next when nobody replies to their chat in time."
      toggle={
        <ShowInWidgetToggle
          {...visibility}
          disabled={isManualRouting}
          isToggling={visibility.isToggling || form.isSaving}
        />
      }
      preview={<NoResponsePreview {...{ message, isEmailEnabled, confirmation }} />}
      submitLabel={getSubmitLabel(visibility.on)}
      onSubmit={(values, opened) => save(values, opened)}
    >
      {isManualRouting && (
        <Alert kind="warning" variant="inline">
          This form won't work while this team's chat assignment is set to Manual selection.
          <br />
          Go to <RouteLink to={paths.chattingTeam(String(groupId))}>Chat assignment</RouteLink> to change it.
        </Alert>
      )}
      <PickerField
        control={control}
        name="timeoutMin"
        labelText="Show the form after"
        hideClearButton
        searchMode="never"
        options={minutes.map((count) => ({
          key: String(count),
          name: `${countOf(count, "minute")} without a reply`,
        }))}
      />
      <TextCard control={control} name="message" title="Message" />
      <SwitchField control={control} name="isEmailEnabled" labelText="Ask for the customer's email address" />
      {isEmailEnabled && <TextCard control={control} name="confirmation" title="Confirmation message" />}
    </FormScreen>
  );
}
