/*
 * Edits one team's privacy notice and switches it on or off. The page picks the team,
 * TeamPrivacyNotice loads its stored notice, and PrivacyNoticeEditor holds the text in a form and
 * the switch beside it. Both go through the same write function, which sends only the properties
 * it is given. Saving and toggling block each other, so that one isn't started while the other is
 * under way.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import type { LoaderFunctionArgs } from "react-router";
import { z } from "zod";
import { Alert } from "@/design-system/alert/Alert";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import {
  getPrivacyNoticeNamespace,
  type PrivacyNotice,
  privacyNoticeRequest,
  readPrivacyNotice,
  useUpdatePrivacyNotice,
} from "@/services/configuration/forms/privacy-notice-property";
import { groupPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import { PreviewPage } from "../../form-builder/PreviewPage";
import { ShowInWidgetToggle, useOptimisticSwitch } from "../../form-builder/ShowInWidgetToggle";
import { isBlank } from "../../form-builder/validate-item";
import {
  describeEnabled,
  FormBaseline,
  FormScreen,
  FormScreenSkeleton,
  getSubmitLabel,
  SAVE_MESSAGES,
  showInvalidToast,
} from "../FormScreen";
import { FormsGroupSelector } from "../FormsGroupSelector";
import { getTeamSettingsRedirect } from "../group-search-param";
import { TextCard } from "../TextCard";
import { useFormsTeam } from "../use-forms-team";
import { PrivacyNoticePreview } from "./PrivacyNoticePreview";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Privacy notice | Settings", description: "Tell customers how you use their data." },
};

/**
 * Returns the redirect if there is one. Otherwise it returns null, as the page takes nothing from
 * the loader.
 */
export const loader = async ({ request }: LoaderFunctionArgs) => (await getTeamSettingsRedirect(request)) ?? null;

export default function PrivacyNoticePage() {
  const groupId = useFormsTeam();
  // The key remounts everything below when another team is chosen, so the text typed for one team
  // can't end up in the form of the next. Without a namespace TeamPrivacyNotice isn't mounted, and
  // its query doesn't run.
  return (
    <PreviewPage title="Privacy notice" actions={<FormsGroupSelector />} skeleton={<FormScreenSkeleton singleField />}>
      {getPrivacyNoticeNamespace() ? (
        <TeamPrivacyNotice key={groupId} groupId={groupId} />
      ) : (
        <Alert kind="error">The privacy notice isn't available in this environment.</Alert>
      )}
    </PreviewPage>
  );
}

function TeamPrivacyNotice({ groupId }: { groupId: number }) {
  // Fetches again on each mount, even when the properties are cached, since the editor takes its
  // starting text from this result.
  const query = groupPropertiesQuery.useQuery(privacyNoticeRequest(groupId), { staleTime: 0 });
  return (
    <FormBaseline queries={[query]} singleField>
      <PrivacyNoticeEditor groupId={groupId} stored={readPrivacyNotice(query.data)} />
    </FormBaseline>
  );
}

const schema = z.object({ message: requiredText("Enter message") });
/**
 * Failed validation shows the same message as a failed save, both for the submit button and for
 * the switch.
 */
const showFailure = () => showInvalidToast(SAVE_MESSAGES.errorMessage);

function PrivacyNoticeEditor({ groupId, stored }: { groupId: number; stored: PrivacyNotice }) {
  // Holds the text from the first render. A later fetch changes stored, which the switch below
  // follows, but not the text being edited.
  const [saved] = useState({ message: stored.message });
  const form = useSchemaForm({ schema, saved });
  const message = useWatch({ control: form.control, name: "message" });
  const { mutateAsync } = useUpdatePrivacyNotice();
  const { run } = useAsyncAction();

  // Serves three callers. The submit button passes the text and the opened values, the switch
  // passes isEnabled alone, and turning on a notice whose stored text is blank passes both text
  // and isEnabled.
  async function write(update: Partial<PrivacyNotice>, opened?: Pick<PrivacyNotice, "message">) {
    // Awaited before tracking, so a failed update rejects here and no toggle is recorded.
    await mutateAsync({ groupId, update, opened });
    // Compares with undefined because false is a real value here: turning the notice off is
    // tracked too, while saving just the text is not.
    if (update.isEnabled !== undefined)
      track().widgetPrivacyPolicyToggled({ enabled: describeEnabled(update.isEnabled) });
  }

  // An empty notice is never shown: turning on the first one stores its text as well.
  const visibility = useOptimisticSwitch(stored.isEnabled, (isEnabled) =>
    isEnabled && isBlank(stored.message)
      ? form.submit({ ...SAVE_MESSAGES, onSubmit: (values) => write({ ...values, isEnabled }), onInvalid: showFailure })
      : run(() => write({ isEnabled }), SAVE_MESSAGES),
  );

  // The switch shows as busy during a save, and the submit button is disabled during a toggle. The
  // preview gets the watched message rather than the stored one.
  return (
    <FormScreen
      form={form}
      description="Tell customers how you use their data. The widget shows the notice before they start a chat."
      toggle={<ShowInWidgetToggle {...visibility} isToggling={visibility.isToggling || form.isSaving} />}
      preview={<PrivacyNoticePreview groupId={groupId} message={message} />}
      submitLabel={getSubmitLabel(visibility.on)}
      submitDisabled={visibility.isToggling}
      onSubmit={write}
      onInvalid={showFailure}
    >
      <TextCard control={form.control} name="message" title="Privacy notice" collapsible={false} />
    </FormScreen>
  );
}
