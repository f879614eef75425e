import { createApi } from "../core/endpoint";
import type { Fields } from "../core/schemas";
import { describeError } from "../core/service";
import type { ServiceError } from "../core/service-error";
import { authenticateAccount } from "./authenticate";

/** Each part of the product service has its own error format. */
function describeRuxoError(error: ServiceError, path: string): Fields {
  const { type, message, status, data } = error;
  const [part] = path.replace("/services/ruxo/", "").split("/");
  switch (part) {
    case "user-app-configuration":
    case "organization-configuration":
    case "cdp":
    case "product-catalog":
    case "upsell":
      return describeError(error, path);
    case "feature-control":
    case "ruxa-onboarding":
      return { error: message, ...data };
    case "workflow_platform":
      return { type, message };
    case "nlp-gateway":
      return { error: type, message, status, statusCode: status, ...data };
    default:
      return { error: type, message, statusCode: status, metadata: data };
  }
}

/** The product service: AI, customer data, settings, websites. Handlers get the caller's `account`. */
export const ruxoApi = createApi({ basePath: "/services/ruxo", describeError: describeRuxoError }, authenticateAccount);
