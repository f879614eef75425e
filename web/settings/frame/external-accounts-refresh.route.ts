import { invalidateQuery } from "@/foundation/query/single-query";

/** For flows that connect a store outside the application and then return to it. */
export async function loader(): Promise<null> {
  await invalidateQuery(["external-account-manager", "accounts"]);
  return null;
}

export default function ExternalAccountsRefreshRoute() {
  return null;
}
