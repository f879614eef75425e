import { createApi } from "../core/endpoint";
import { authenticateAccount } from "./authenticate";

/** The workflow platform's own service, which publishes the catalogue. */
export const platformApi = createApi(
  { basePath: "/services/platform", describeError: ({ type, message }) => ({ type, message }) },
  authenticateAccount,
);
