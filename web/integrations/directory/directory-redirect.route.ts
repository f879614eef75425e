/*
 * Redirects to the integrations directory in the loader; the component renders nothing.
 */
import { redirect } from "react-router";
import { IntegrationsPaths } from "@/foundation/paths/api-access-paths";

export const clientLoader = () => redirect(IntegrationsPaths.DIRECTORY);

export default function DirectoryRedirect() {
  return null;
}
