/*
 * Connects and breaks the messaging channels on request, and hands out the tokens, credentials and
 * codes that connecting them takes. The channel in the path is parsed first and then selects a
 * function from `CONNECT` or `FAIL`. A failure is written to the place where its channel keeps
 * errors, and the asset lookup reads it there to decide whether messages still arrive.
 */
import { z } from "zod";
import { InstagramErrorCode } from "@/services/instagram/instagram.types";
import { MessengerErrorCode } from "@/services/messenger/messenger.types";
import { TelegramErrorCode } from "@/services/telegram/telegram.types";
import { type TwilioCredentials, TwilioErrorCode } from "@/services/twilio/twilio.types";
import { wire } from "../../core/endpoint";
import { parse } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { controlApi } from "../../services/control";
import { channelName, publishChannelState } from "./channel-properties";
import { type Asset, findAsset } from "./incoming/assets";
import { connectSampleInstagram } from "./instagram/instagram.state";
import { connectSampleMessenger, publishMessengerState } from "./messenger/messenger.state";
import { connectSampleTelegram, failBot } from "./telegram/telegram.state";
import { connectSampleTwilio } from "./twilio/twilio.state";
import { connectSampleWhatsApp, publishWhatsAppState } from "./whatsapp/whatsapp.state";

/**
 * Without "sms", which makes both handlers reject that name. The two tables below are typed by
 * this list, so a channel added to it needs an entry in each.
 */
const providerChannel = channelName.exclude(["sms"]);
type ProviderChannel = z.output<typeof providerChannel>;

const CONNECT: Record<ProviderChannel, (workspace: Workspace) => void> = {
  whatsapp: connectSampleWhatsApp,
  messenger: connectSampleMessenger,
  instagram: connectSampleInstagram,
  telegram: connectSampleTelegram,
  twilio: connectSampleTwilio,
};

const FAIL: Record<ProviderChannel, (workspace: Workspace, asset: Asset, code?: string) => void> = {
  // A number has a status but no error code, so a `code` in the request has no effect here. The
  // status is set before publishing, which gets nothing but the workspace.
  whatsapp(workspace, { id }) {
    for (const number of workspace.whatsapp.numbers) if (number.id === id) number.status = "OFFLINE";
    publishWhatsAppState(workspace);
  },
  messenger(workspace, { id }, code = MessengerErrorCode.FanpageAccessRemoved) {
    for (const page of workspace.messenger.pages) if (page.page_id === id) page.error = code;
    publishMessengerState(workspace);
  },
  // Adds to the account's earlier errors. With the code for missing permissions, the account goes
  // on receiving messages.
  instagram({ instagram }, { id, handle }, code = InstagramErrorCode.InvalidCredentials) {
    instagram.errors.push({ code, meta: { ig_account_id: id, username: handle } });
  },
  telegram: (workspace, { id }, code = TelegramErrorCode.WebhookSetupFailed) => failBot(workspace, id, code),
  // Twilio's error belongs to the whole channel, so it stops all of its numbers, whichever asset
  // was asked for. The channel still counts as connected.
  twilio: (workspace, _, code = TwilioErrorCode.InvalidCredentials) =>
    publishChannelState(workspace, "twilio", true, { code, meta: {} }),
};

export const endpoints = [
  // Connects the channel's sample numbers, pages, accounts or bots, as an admin would.
  controlApi.post("/channels/:channel/connect", {
    handle: ({ workspace, params }) => CONNECT[parse(providerChannel, params.channel)](workspace),
  }),
  // The provider breaks a connection: that of the first asset that works, with the channel's usual code, by default.
  controlApi.post("/channels/:channel/fail", {
    body: z.object({ asset_id: z.string().optional(), code: z.string().optional() }),
    handle({ workspace, params, body }) {
      const channel = parse(providerChannel, params.channel);
      // Without an `asset_id`, the lookup skips what is already broken: with two working pages,
      // the first call breaks one, the second the other, and the third finds none.
      FAIL[channel](workspace, found(findAsset(workspace, channel, body.asset_id), "Asset"), body.code);
    },
  }),
  // What an admin would read off the providers' pages and their phone.
  controlApi.get("/channels/secrets", {
    response: wire<{ botTokens: string[]; twilio: TwilioCredentials; whatsAppCodes: Record<string, string> }>(),
    // The codes are held in a `Map`, which JSON would turn into an empty object.
    handle: ({ workspace: { telegram, twilio, whatsapp } }) => ({
      botTokens: telegram.registered.map(({ token }) => token),
      twilio: twilio.credentials,
      whatsAppCodes: Object.fromEntries(whatsapp.codes),
    }),
  }),
];
