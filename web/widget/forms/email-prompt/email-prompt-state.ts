/*
 * Turns a widget event and the store into the state that the email prompt renders, together with
 * the functions that submit its fields. emailPromptState first gathers what all prompts share,
 * then picks a case: the built-in prompt, an answered form, a form without an email field, or an
 * open form. Submits pass through submitDetail, which updates the customer and, where the store
 * confirms updates, waits for the result. An open form sends its answer to the event before that.
 */
import { openMoment } from "../../moments/open-moment";
import { getCurrentChatId, getFeature, isFeatureEnabled, isZideVazWidgetAllowed } from "../../store/conditions";
import { updateCustomer } from "../../store/customer-actions";
import { getFormDraft } from "../../store/drafts";
import type { CustomerField, WidgetEvent } from "../../store/records.types";
import type { WidgetStore } from "../../store/widget-store";
import { invalidPhoneText } from "../form-answers";
import { findAnswerEvent } from "../form-event";
import type { ChatTransfer } from "./MobileAppOffer";

/**
 * Rejects with an error whose message can be shown beside the field.
 */
type Submit = (value: string) => Promise<void>;

export interface EmailPromptState {
  /**
   * May be a mere suggestion; emailConfirmed tells whether it is the customer's own.
   */
  email: string | null;
  emailConfirmed: boolean;
  phoneNumber: string | null;
  phoneConfirmed: boolean;
  name: string | null;
  /** What is typed into the fields and not sent yet, by the detail that it is for. */
  typed: Partial<Record<CustomerField, string>>;
  message: string;
  confirmation: string;
  active: boolean;
  alwaysShowInput?: boolean;
  /**
   * Makes EmailPromptMessage render nothing at all.
   */
  hidden?: boolean;
  chatTransfer: ChatTransfer;
  serverChatId: string | null;
  currentAgent: string | null;
  avatarsEnabled: boolean;
  useConversationalExperience?: boolean;
  submitEmail?: Submit;
  submitPhone?: Submit;
  submitName?: Submit;
}

const BUILT_IN_PROMPT = "email_prompt";

export const isEmailPrompt = ({ type, properties }: WidgetEvent) =>
  type === BUILT_IN_PROMPT || properties.formType === "ask_for_email";

/** Stores a detail of the customer. When the service refuses it, the old value returns and the promise rejects. */
function submitDetail(store: WidgetStore, field: CustomerField, value: string): Promise<void> {
  // Read before the update below overwrites it, since a failure puts it back.
  const previous = store.getSessionUser()[field];
  return new Promise((resolve, reject) => {
    const listen = (type: "customer_update_succeeded" | "customer_update_failed", settle: () => void) =>
      store.on(type, (result) => {
        // Results for other fields can arrive meanwhile and must not settle this promise.
        if (result.field !== field) return;
        // The first result ends both subscriptions, so neither listener outlives the promise.
        for (const stop of stops) stop();
        settle();
      });

    function fail() {
      store.updateUser(store.getSessionUserId(), { [field]: previous });
      reject(new Error(field === "phoneNumber" ? invalidPhoneText(store.localize) : store.localize("lost_connection")));
    }

    // Without confirmations there is nothing to wait for: no listener is added and the promise
    // resolves right after the update.
    const waits = store.getApplicationState("confirmsCustomerUpdates");
    const stops = waits ? [listen("customer_update_succeeded", resolve), listen("customer_update_failed", fail)] : [];
    // Comes after the listeners are in place, so a result that arrives during the call is not
    // missed.
    updateCustomer(store, { [field]: value });
    if (!waits) resolve();
  });
}

/** The mobile app can take over a chat once the service knows it. */
export function getChatTransfer(store: WidgetStore, placement: string, serverChatId: string | null): ChatTransfer {
  const feature = getFeature(store, "chatTransfer");
  return {
    available: feature?.enabled ?? false,
    disabled: !serverChatId,
    // The feature is looked up when the state is built, so the callback opens the address known at
    // that time.
    showMoment: () => openMoment(store, { url: feature?.properties.url, source: placement }),
  };
}

export function emailPromptState(store: WidgetStore, event: WidgetEvent): EmailPromptState {
  const chatId = getCurrentChatId(store);
  const chat = store.getChat(chatId);
  const customer = store.getSessionUser();
  const serverChatId = chat?.serverId ?? null;
  // Two nulls match as well: an event without a thread counts as current while the chat has no
  // last thread.
  const isInLastThread = event.thread === (chat?.properties.lastThread ?? null);
  const submit = (field: CustomerField) => (value: string) => submitDetail(store, field, value);
  // An empty stored address falls back to the suggested one but stays unconfirmed. A name equal to
  // the localized "client" is a placeholder and counts as no name.
  const common = {
    email: customer.email || customer.suggestedEmail,
    emailConfirmed: Boolean(customer.email),
    phoneNumber: customer.phoneNumber || customer.suggestedPhoneNumber,
    phoneConfirmed: Boolean(customer.phoneNumber),
    name: customer.name === store.localize("client") ? null : customer.name,
    typed: (getFormDraft(store, event.id)?.answers ?? {}) as EmailPromptState["typed"],
    chatTransfer: getChatTransfer(store, "ask-for-email", serverChatId),
    serverChatId,
    currentAgent: chat?.properties.currentAgent ?? null,
    avatarsEnabled: isFeatureEnabled(store, "agentAvatar"),
  };

  // The built-in prompt takes its texts from the localization instead of form fields, and it is
  // the only case that can submit all three details.
  if (event.id === BUILT_IN_PROMPT || event.type === BUILT_IN_PROMPT) {
    return {
      ...common,
      message: store.localize("email_prompt_first_time"),
      confirmation: store.localize("email_prompt_confirmation"),
      active: isInLastThread,
      useConversationalExperience: isZideVazWidgetAllowed(store) || isFeatureEnabled(store, "contactSteps"),
      submitEmail: submit("email"),
      submitPhone: submit("phoneNumber"),
      submitName: submit("name"),
    };
  }

  const { fields = [], answered } = event.properties;
  const information = fields.find(({ type }) => type === "information");
  // An empty label falls through to the value, and a missing information field gives an empty
  // text.
  const informationText = information?.label || information?.value || "";
  const emailField = fields.find(({ type }) => type === "email");

  // A form marked as answered holds the answer in its own email field. Otherwise the answer is
  // looked for in a separate event, of which the first field is taken.
  const answer = answered ? emailField : findAnswerEvent(store, event)?.properties.fields?.[0];
  if (answer) {
    // Spread after the common part, so the address given in this form is shown even if the
    // customer's address has changed since.
    const given = {
      email: String(answer.answer ?? ""),
      emailConfirmed: true,
      phoneNumber: null,
      phoneConfirmed: false,
    };
    // An event that only delivers the answer has no text of its own: the prompt before it shows the address.
    return { ...common, ...given, message: "", confirmation: informationText, active: false, hidden: !information };
  }
  // Nothing can be asked here, so the information text becomes the message. The empty email and
  // confirmation make EmailPromptMessage render the message only.
  if (!emailField) {
    return {
      ...common,
      message: informationText,
      confirmation: "",
      email: "",
      emailConfirmed: false,
      active: false,
      submitName: submit("name"),
    };
  }

  // Replaces the cause with a localized text for the customer and keeps the original error as its
  // cause. In a preview no request is sent.
  async function sendAnswer(email: string) {
    if (store.getApplicationState("isPreview")) return;
    await store.requestUpdateEvent(chatId, event.id, { properties: { answers: { email } } }).catch((cause) => {
      throw new Error(store.localize("lost_connection"), { cause });
    });
  }

  // The input stays open even if the address is known, as the form wants an answer of its own. The
  // prompt disappears once a later thread has begun.
  return {
    ...common,
    message: emailField.label ?? "",
    confirmation: informationText,
    active: true,
    alwaysShowInput: true,
    hidden: !isInLastThread,
    async submitEmail(email) {
      // Once the address is known, the form may go, and with it the news that its answer has failed.
      await sendAnswer(email);
      await submitDetail(store, "email", email);
    },
  };
}
