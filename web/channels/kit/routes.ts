import { index, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The pages of the channels that are connected through a provider, below `/settings`. */
export const messagingRoutes: RouteConfigEntry[] = [
  route("whatsapp", "channels/whatsapp/whatsapp.route.tsx", [
    route("*", "channels/whatsapp/whatsapp-redirect.route.ts"),
  ]),
  route("messenger", "channels/messenger/messenger.route.tsx"),
  route("instagram", "channels/instagram/instagram.route.tsx"),
  route("telegram", "channels/telegram/telegram.route.tsx", [
    index("channels/telegram/bots.route.tsx"),
    route("connect", "channels/telegram/connect.route.tsx"),
  ]),
  route("twilio", "channels/twilio/twilio.route.tsx"),
  route("twilio/*", "channels/twilio/rest.route.ts"),
];
