import { redirect } from "react-router";
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";

export const clientLoader = () => redirect(ApiAccessPaths.APIS_SDKS);

export default function ApiAccessIndex() {
  return null;
}
