import { useEffect, useMemo, useRef, useState } from "react";
import type { WidgetEventInput, WidgetFormField, WidgetProps } from "@/widget/preview/preview.types";
import { MESSAGE_LIST_TEST_ID, PREVIEW_AGENT_ID } from "@/widget/preview/preview-ids";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import { WidgetPreview } from "@/widget/preview/WidgetPreview";
import { WidgetPreviewPanel } from "@/widget/preview/WidgetPreviewPanel";
import { PANEL_PREVIEW_SIZE } from "@/widget/preview/WidgetPreviewScaler";
import type { BuilderItem, ElementDefinition } from "./builder-items";
import { toWidgetFields } from "./preview-fields";

export const PREVIEW_AGENT_NAME = "Support";
const FORM_EVENT_ID = "form-event";

interface ConversationPreviewProps extends WidgetProps {
  /** In its stored form; "" for none. */
  privacyNotice?: string;
}

export function ConversationPreview({ privacyNotice, ...widget }: ConversationPreviewProps) {
  const { isInitialized, setPrivacyPolicyBanner } = useWidgetPreviewControls();
  useEffect(() => {
    if (isInitialized && privacyNotice !== undefined) setPrivacyPolicyBanner(privacyNotice);
  }, [isInitialized, privacyNotice, setPrivacyPolicyBanner]);
  return (
    <WidgetPreview
      agentName={PREVIEW_AGENT_NAME}
      hideMeatballsMenu
      hideTrademark
      size={PANEL_PREVIEW_SIZE}
      {...widget}
    />
  );
}

interface PreviewForm {
  id: string;
  type: string;
  fields: WidgetFormField[];
}

const toFormEvent = ({ id, type, fields }: PreviewForm): WidgetEventInput => ({
  id: FORM_EVENT_ID,
  type: "form",
  author: PREVIEW_AGENT_ID,
  timestamp: Date.now(),
  seen: true,
  properties: { formId: id, formType: type, fields },
});

/** The widget starts scrolled to the end of the chat, but a form should show its first question. */
function useOpenAtTop(isInitialized: boolean) {
  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!isInitialized) return;
    const listening = new AbortController();
    function scrollToTop({ target }: Event) {
      if (!(target instanceof HTMLElement) || target.dataset.testid !== MESSAGE_LIST_TEST_ID) return;
      target.scrollTop = 0;
      listening.abort();
    }
    ref.current?.addEventListener("scroll", scrollToTop, { capture: true, signal: listening.signal });
    return () => listening.abort();
  }, [isInitialized]);
  return ref;
}

interface ChatFormPreviewProps extends ConversationPreviewProps {
  form: PreviewForm;
  /** Each new object turns the form to the step that holds this field. */
  shownField?: { name: string };
}

/** Shows a form in the widget. A new `form` object updates it in place, so keep the object while nothing changes. */
export function ChatFormPreview({ form, shownField, ...conversation }: ChatFormPreviewProps) {
  const { isInitialized, upsertEvent, showFormField } = useWidgetPreviewControls();
  const [initialEvents] = useState(() => [toFormEvent(form)]);
  useEffect(() => {
    if (isInitialized) upsertEvent(FORM_EVENT_ID, toFormEvent(form));
  }, [isInitialized, form, upsertEvent]);
  useEffect(() => showFormField(shownField?.name), [shownField, showFormField]);
  return (
    <div ref={useOpenAtTop(isInitialized)}>
      <ConversationPreview isConfigurator {...conversation} initialEvents={initialEvents} />
    </div>
  );
}

interface BuilderPreviewProps extends Omit<ChatFormPreviewProps, "form"> {
  definitions: readonly ElementDefinition[];
  items: BuilderItem[];
  formId: string;
  widgetFormType: string;
}

/** Connects a builder's `onEdit` to its preview's `shownField`. */
export function useEditedField(definitions: readonly ElementDefinition[]) {
  const [shownField, setShownField] = useState<{ name: string }>();
  // A suggested customer field has no definition yet at the moment when it is added.
  const onEdit = (item: BuilderItem) =>
    setShownField({ name: toWidgetFields([item], definitions)[0]?.name ?? item.id });
  return { shownField, onEdit };
}

export function BuilderPreview({ definitions, items, formId, widgetFormType, ...conversation }: BuilderPreviewProps) {
  // The items are a new object at every keystroke in any field, and most of those leave the form as it is.
  const json = JSON.stringify({ id: formId, type: widgetFormType, fields: toWidgetFields(items, definitions) });
  const form = useMemo((): PreviewForm => JSON.parse(json), [json]);
  return (
    <WidgetPreviewPanel>
      <ChatFormPreview {...conversation} form={form} />
    </WidgetPreviewPanel>
  );
}
