/*
 * Renders the privacy notice in one of three panels: an empty one until the pre-chat form has been
 * fetched, the form with the notice in it, or a chat with a greeting. The message comes in as the
 * editor's unsaved text and is encoded before it goes to either preview, so typing shows up at
 * once.
 */
import { useMemo } from "react";
import { surveyQuery } from "@/services/configuration/forms/forms.get";
import { FormType } from "@/services/configuration/forms/forms.types";
import { encodePrivacyNotice } from "@/services/configuration/forms/privacy-notice-text";
import { PRIVACY_NOTICE_FIELD } from "@/widget/preview/preview-ids";
import { WidgetPreviewPanel } from "@/widget/preview/WidgetPreviewPanel";
import { BuilderPreview, ConversationPreview } from "../../form-builder/ChatFormPreview";
import { toWidgetFields } from "../../form-builder/preview-fields";
import { getElementDefinitions } from "../survey/survey-catalogues";
import { formToItems, getWidgetIdentity } from "../survey/survey-mapper";

const { Prechat } = FormType;
/**
 * Kept outside the component so that the preview gets the same object on each render.
 */
const NOTICE_FIELD = { name: PRIVACY_NOTICE_FIELD };
const GREETING = [{ author: "agent" as const, text: "Hi! How can we help you today?" }];

/** The notice as customers meet it: with the team's pre-chat form if that is published, else with a greeting. */
export function PrivacyNoticePreview({ groupId, message }: { groupId: number; message: string }) {
  // A staleTime of 0 makes the query fetch again on mount, even when the form is cached.
  const { data, isError, isFetchedAfterMount } = surveyQuery.useQuery({ type: Prechat, groupId }, { staleTime: 0 });
  // A form that isn't enabled counts as one without items, which leads to the greeting below.
  const items = useMemo(() => (data?.enabled ? formToItems(data, Prechat) : []), [data]);
  const definitions = getElementDefinitions(Prechat);
  const privacyNotice = encodePrivacyNotice(message);
  // Waits for this mount's own fetch, so that a cached form isn't shown first and then swapped for
  // another panel.
  if (!isFetchedAfterMount) return <WidgetPreviewPanel key="loading" />;
  // After a failed fetch, data may still hold an older form, so isError rules it out. A published
  // form whose items yield no widget fields also falls through to the greeting.
  if (!isError && toWidgetFields(items, definitions).length > 0)
    return (
      <BuilderPreview
        {...{ definitions, items, privacyNotice }}
        {...getWidgetIdentity(Prechat)}
        shownField={NOTICE_FIELD}
      />
    );
  return (
    <WidgetPreviewPanel key="greeting">
      <ConversationPreview initialMessages={GREETING} privacyNotice={privacyNotice} />
    </WidgetPreviewPanel>
  );
}
