/*
 * Defines the error class that the websites client is given, along with some error type codes.
 */
import { DescribedApiError } from "@/foundation/http/described-api-error";

/** @public */
export const WebsitesApiErrorType = {
  Internal: "internal",
  Validation: "validation",
  StoreAlreadyConnected: "store_already_connected",
} as const;

export class WebsitesApiError extends DescribedApiError {
  override name = "WebsitesApiError";
}
