/*
 * Works out how a form event should appear in the current chat: which answers it can show, whether
 * a later event carries its answers and whether it should be hidden. It also reads the privacy
 * policy text and appends it to the fields of a "prechat" form. Results are computed anew from the
 * store and the arguments, and neither is changed.
 */
import { PRIVACY_NOTICE_FIELD } from "../preview/preview-ids";
import { getCurrentChatId, getFeature } from "../store/conditions";
import { isFillingIn } from "../store/drafts";
import type { WidgetEvent, WidgetFormField } from "../store/records.types";
import { isInlineFormType } from "../store/timeline";
import type { WidgetStore } from "../store/widget-store";
import { isEmptyAnswer } from "./form-answers";

/**
 * An answered field without a label is left out too.
 */
export function getAnsweredFields({ properties: { fields = [] } }: WidgetEvent): WidgetFormField[] {
  return fields.filter(({ answer, label }) => label && !isEmptyAnswer(answer));
}

/** The service may deliver a form's answers as an event of their own. */
export function findAnswerEvent(store: WidgetStore, { id, thread, properties: { formId } }: WidgetEvent) {
  if (!formId) return undefined;
  const events = store.getEvents(getCurrentChatId(store));
  // The search starts after the form itself. If the form is not in the list, `findIndex` gives -1
  // and the slice starts at 0, so all events are searched.
  return events
    .slice(events.findIndex((event) => event.id === id) + 1)
    .find((event) => event.thread === thread && event.properties.formId === formId);
}

/** An answered form needs an answer to show. An open one goes once it is answered elsewhere or its thread is over. */
export function isFormHidden(store: WidgetStore, form: WidgetEvent): boolean {
  const { answered, formType } = form.properties;
  if (answered) return getAnsweredFields(form).length === 0;
  if (findAnswerEvent(store, form)?.properties.answered) return true;
  // This stands between the two other checks on purpose: a form being filled in outlives its
  // thread, but not an answer given elsewhere.
  if (isFillingIn(store, form.id)) return false;
  const chat = store.getChat(getCurrentChatId(store));
  return isInlineFormType(formType) && form.thread !== null && form.thread !== chat?.properties.lastThread;
}

export function getPrivacyPolicyText(store: WidgetStore): string {
  const policy = getFeature(store, "privacyPolicy");
  const { isConfigurator, privacyPolicyBannerState } = store.getApplicationState();
  // In the configurator the text is returned even when the banner is hidden.
  if (!policy?.enabled || (!isConfigurator && privacyPolicyBannerState === "hidden")) return "";
  return policy.text ?? "";
}

export function withPrivacyPolicy(fields: WidgetFormField[], formType: string, policyText: string): WidgetFormField[] {
  if (formType !== "prechat" || !policyText) return fields;
  return [
    ...fields,
    { type: "information", name: PRIVACY_NOTICE_FIELD, label: "", required: false, serverName: "", value: policyText },
  ];
}
