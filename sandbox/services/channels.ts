/*
 * Builds the APIs of the channels with one factory, so they share the sign-in of chat agents and
 * differ in base path and, for some, in the shape of their errors.
 */
import { createApi } from "../core/endpoint";
import { describeError, type Service } from "../core/service";
import { authenticateChatAgent } from "./quintaro";

/* The services of the messaging channels. Handlers get the calling `agent`; changes need `requireChatAdmin`. */

const createChannelApi = (name: string, describe: Service["describeError"] = describeError) =>
  createApi({ basePath: `/services/${name}`, describeError: describe }, authenticateChatAgent);

export const whatsAppApi = createChannelApi("whatsapp", ({ type, message }) => ({ error: { code: type, message } }));
export const messengerApi = createChannelApi("messenger");
export const instagramApi = createChannelApi("instagram");
export const telegramApi = createChannelApi("telegram");
/**
 * The whole error body is the bare message, without its type or data.
 */
export const twilioApi = createChannelApi("twilio", ({ message }) => message);
export const smsApi = createChannelApi("sms", ({ type, message, data }) => ({ type, message, data }));
