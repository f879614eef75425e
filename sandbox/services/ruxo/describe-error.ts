import type { Fields } from "../../fields";
import type { ServiceError } from "../../service-error";
import { describeError } from "../service";

/** The parts of the product service grew up apart: each has a form of its own for its failures. */
export function describeRuxoError(error: ServiceError, path: string): Fields {
  const { type, message, status, data } = error;
  const [part] = path.replace("/services/ruxo/", "").split("/");
  switch (part) {
    case "user-app-configuration":
    case "organization-configuration":
    case "cdp":
      return describeError(error, path);
    case "feature-control":
    case "ruxa-onboarding":
      return { error: message };
    case "nlp-gateway":
      return { error: type, message, status, statusCode: status, ...data };
    default:
      return { error: type, message, statusCode: status, metadata: data };
  }
}
