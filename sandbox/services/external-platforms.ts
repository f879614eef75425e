import { createApi } from "../core/endpoint";
import { authenticateAccount } from "./authenticate";

/** A proxy to the GraphQL APIs of connected stores. Handlers get the caller's `account`. */
export const externalPlatformsApi = createApi(
  {
    basePath: "/services/external-platforms",
    describeError: ({ type, message }) => ({ errors: [{ message, extensions: { code: type } }] }),
  },
  authenticateAccount,
);
