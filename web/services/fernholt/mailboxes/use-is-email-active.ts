import { hasEmailSetUp } from "../licenses/license-mailboxes";
import { licenseQuery } from "../licenses/licenses.get";
import { licensesQuery } from "../licenses/licenses.list";
import { mailboxes } from "./mailboxes.list";

/** Whether e-mail is set up as a channel; undefined while that is unknown. */
export function useIsEmailActive(): boolean | undefined {
  const licenseId = licensesQuery.useQuery().data?.[0];
  const { data: license } = licenseQuery.useQuery(licenseId ?? "", { enabled: licenseId !== undefined });
  const { data: mailboxIds } = mailboxes.list.useQuery();
  return license && mailboxIds && hasEmailSetUp({ license, mailboxCount: mailboxIds.length });
}
