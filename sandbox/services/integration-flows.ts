import { createApi, createPublicApi } from "../core/endpoint";
import { describeError } from "../core/service";
import { authenticateAccount } from "./authenticate";

/** Follows the user's sign-in at another provider. Handlers get the caller's `account`. */
export const integrationFlowsApi = createApi(
  { basePath: "/services/integration-flows", describeError },
  authenticateAccount,
);

/** The providers' own sign-in pages. */
export const integrationPagesApi = createPublicApi({ basePath: "/services/integrations", describeError });
