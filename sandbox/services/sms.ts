import { createApi } from "../core/endpoint";
import { authenticateChatAgent } from "./quintaro";

/** The SMS service. Handlers get the calling `agent`. */
export const smsApi = createApi(
  { basePath: "/services/sms", describeError: ({ type, message, data }) => ({ type, message, data }) },
  authenticateChatAgent,
);
