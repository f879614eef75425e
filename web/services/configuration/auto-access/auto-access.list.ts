import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { AutoAccessApi } from "./auto-access.instance";
import type { AutoAccessRule } from "./auto-access.types";

/** The website widget's routing rules in the service's order, which is not their priority: see `orderRulesByNextId`. */
export const autoAccessRulesQuery = createEntityQuery<AutoAccessRule[], void>({
  getKey: () => [CONFIGURATION_API, "auto-access-rules"],
  fetch: () => unwrap(AutoAccessApi().list()),
  freshness: "minute",
});
