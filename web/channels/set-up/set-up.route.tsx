/*
 * Turns the channel in the URL into its set-up screen. The route parameter is looked up in a map:
 * a hit is rendered behind the product access check, a miss goes to the list of chats.
 */
import type { ComponentType } from "react";
import { useParams } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { InstagramSetUp, MessengerSetUp, SmsSetUp, TelegramSetUp, TwilioSetUp, WhatsAppSetUp } from "./channel-screens";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Set up a channel | Inbox", description: "Bring a channel's messages into your inbox." },
};

/**
 * The key type admits undefined so that the raw route parameter can be looked up without a check
 * first; an absent parameter then simply finds no screen.
 */
const SCREENS = new Map<string | undefined, ComponentType>([
  ["instagram", InstagramSetUp],
  ["twilio", TwilioSetUp],
  ["telegram", TelegramSetUp],
  ["whatsapp", WhatsAppSetUp],
  ["sms", SmsSetUp],
  ["messenger", MessengerSetUp],
]);

export default function ChannelSetUpRoute() {
  const Screen = SCREENS.get(useParams().channel);
  // This comes before RestrictAccess, so an unknown channel redirects whatever access the
  // workspace has.
  if (!Screen) return <Redirect to={ALL_CHATS_PATH} />;
  return (
    <RestrictAccess product={Product.Quintaro} header="Chats">
      <Screen />
    </RestrictAccess>
  );
}
