/*
 * Works out which ways of contact the widget offers and where a contact button should lead.
 * getContactChannels turns enabled features, registered views and application state into a chat, a
 * list of forms and a list of social links. getContactTargetView reduces that result to a single
 * view name.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { Star } from "@/icons/lib/Star";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { messengerLink, whatsAppLink } from "../launcher/pop-ups/contact-links";
import { getEnabledProperties, isFeatureEnabled } from "../store/conditions";
import type { ViewName } from "../store/views.types";
import type { WidgetStore } from "../store/widget-store";

/**
 * The order here is the order in which forms are offered. Each formName must match the end of a
 * view name, as "contact" does in "Form-contact".
 */
const FORMS = [
  { formName: "contact", labelKey: "write_to_us", icon: EmailLetter },
  { formName: "feedback", labelKey: "share_feedback", icon: Star },
  { formName: "bugreport", labelKey: "report_a_problem", icon: AlertCircle },
] as const;

export interface ContactChannels {
  chat: { integration: "quintaro" | "mirrowe" } | null;
  forms: { formName: string; label: string; icon: IconComponent }[];
  socials: { label: string; targetUrl: string; icon: IconComponent }[];
}

function getChat(store: WidgetStore): ContactChannels["chat"] {
  // With both integrations enabled, "mirrowe" wins and "quintaro" is not reported.
  if (isFeatureEnabled(store, "mirroweIntegration")) return { integration: "mirrowe" };
  return isFeatureEnabled(store, "quintaroIntegration") ? { integration: "quintaro" } : null;
}

/** The ways to reach the business. A form is on offer when the driver has registered its view. */
export function getContactChannels(store: WidgetStore): ContactChannels {
  const application = store.getApplicationState();
  // WhatsApp needs an organizationId on top of its feature; Messenger does not.
  const whatsapp = application.organizationId ? getEnabledProperties(store, "whatsapp") : undefined;
  const messenger = getEnabledProperties(store, "messenger");
  const forms = isFeatureEnabled(store, "forms")
    ? FORMS.filter(({ formName }) => store.getView(`Form-${formName}`))
    : [];
  return {
    chat: getChat(store),
    forms: forms.map(({ formName, labelKey, icon }) => ({ formName, icon, label: store.localize(labelKey) })),
    socials: [
      whatsapp && { label: "WhatsApp", targetUrl: whatsAppLink(whatsapp, application), icon: WhatsAppColored },
      messenger && { label: "Messenger", targetUrl: messengerLink(messenger, application), icon: MessengerColored },
    ].filter((social) => social !== undefined),
  };
}

/** The only way of contact when there is just one, else the list of them. */
export function getContactTargetView(store: WidgetStore): ViewName | undefined {
  const { chat, forms, socials } = getContactChannels(store);
  const views: ViewName[] = [
    ...(chat ? ["Chat" as const] : []),
    ...forms.map(({ formName }) => `Form-${formName}` as const),
  ];
  // A social link has no view of its own, so a single one already calls for the list. Chat alone
  // gives "Chat", the feedback form alone gives "Form-feedback", chat plus one form gives
  // "Contact", and no channel gives undefined.
  return socials.length > 0 || views.length > 1 ? "Contact" : views[0];
}
