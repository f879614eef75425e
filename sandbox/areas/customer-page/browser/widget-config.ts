/*
 * Turns a session into the state that the widget works from. toApplicationState is the way in: it
 * takes the theme from toTheme and the feature switches from toFeatures, and adds the workspace's
 * details and the cart. Nothing is kept between calls, so a changed session needs a new call.
 */
import { sumBy } from "es-toolkit";
import type { ApplicationState } from "@/widget/store/application.types";
import type { WidgetFeatures } from "@/widget/store/config.types";
import { buildWidgetTheme } from "@/widget/theme/build-widget-theme";
import { buildPreviewTheme } from "@/widget/theme/preview-theme";
import type { WidgetLook, WidgetSession } from "../widget-session.types";
import { getHomeScreenFeatures, isContactWidget, SUGGESTED_QUESTIONS } from "./home-screen-content";

const ON = { enabled: true };

function toTheme({ theme, variant, color }: WidgetLook) {
  const settings = buildPreviewTheme(variant, color);
  // These come last in the spread below, so they replace the preview's values. The visitor's text
  // takes the colour that the preview gives to the agent's.
  const modern = {
    name: "modern",
    titlebarBackgroundColor: color,
    visitorMessageColorText: settings.agentMessageColorText,
  };
  return buildWidgetTheme(theme === "modern" ? { ...settings, ...modern } : settings);
}

function toFeatures(session: WidgetSession): WidgetFeatures {
  const { isOnline, isContinuous, prechatForm, showsPrechatAfterGreeting, offlineForm, privacyNotice } =
    session.settings;
  // A ticket form depends on the chat not being continuous, but not on whether the team is online.
  // The home screen's features come last, so they win over a switch of the same name above.
  return {
    agentAvatar: ON,
    chatHistory: ON,
    contactSteps: ON,
    emailTranscript: ON,
    emojiPicker: ON,
    fileSharing: ON,
    quintaroIntegration: ON,
    rating: ON,
    reactions: ON,
    zideVaz: { enabled: session.look.theme === "app" },
    continuousChat: { enabled: isContinuous },
    preChatForm: { enabled: isOnline && prechatForm !== undefined },
    preChatAfterGreeting: { enabled: showsPrechatAfterGreeting },
    ticketForm: { enabled: !isContinuous && offlineForm !== undefined },
    privacyPolicy: { enabled: Boolean(privacyNotice), text: privacyNotice },
    minimizedMessageInput: { enabled: session.look.launcher === "input" },
    suggestedQuestions: { ...ON, properties: { questions: SUGGESTED_QUESTIONS } },
    ...getHomeScreenFeatures(session),
  };
}

/** The part of the widget's state that the workspace decides. */
export function toApplicationState(session: WidgetSession) {
  const { organization, look, settings, cart } = session;
  // Two items at 10 and one at 5 make a total of 25 and a count of 3, though the cart has only two
  // entries.
  const total = sumBy(cart, ({ price, quantity }) => price * quantity);
  // The `satisfies` at the end checks the keys but keeps the object's own type, so callers still
  // know which ones are set. A launcher of "input" gives a circle here, and toFeatures turns its
  // message input on.
  return {
    license: organization.licenseId,
    organizationId: organization.id,
    plxApiURL: new URL("/customer/", location.href).href,
    group: settings.teamId,
    availability: settings.isOnline ? "online" : "offline",
    defaultWidget: isContactWidget(look) ? "pallastrix" : "quintaro",
    eagerFetchingMode: true,
    confirmsCustomerUpdates: true,
    header: { logo: "default", text: `Welcome to ${organization.name}`, backgroundType: "gradient" },
    cart: { count: sumBy(cart, ({ quantity }) => quantity), currency: "USD", total, items: cart },
    config: {
      theme: toTheme(look),
      features: toFeatures(session),
      minimizedType: look.launcher === "bar" ? "bar" : "circle",
      screenPosition: look.position,
      screenOffset: { x: 0, y: 0 },
    },
  } satisfies Partial<ApplicationState>;
}
