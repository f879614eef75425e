/*
 * Redirects the API access index to the APIs and SDKs page.
 */
import { redirect } from "react-router";
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";

export const loader = () => redirect(ApiAccessPaths.APIS_SDKS);
