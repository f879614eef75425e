/*
 * Fills a workspace with e-mail settings that already show different stages of setup. The returns
 * address is complete, with an active mailbox, a verified reply address and a team that uses it,
 * while the wholesale address still waits for its forwarding. The teams, agents and license must
 * exist beforehand, since mailboxes refer to them by ID.
 */
import { EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import { DOMAIN } from "../../team/sample";
import { getSendingRecords } from "./dns";

export function addEmailSample({ helpDesk: { license, records } }: Workspace): void {
  const identify = (name: string) => ({ ID: idFrom(`email settings ${name}`), updatedAt: license.updatedAt });
  const returnsTeam = records.teams.find(({ name }) => name === "Returns");
  const createMailbox = (name: string, teamID: string, isActive: boolean, agentID: string | null = null) => ({
    ...identify(`mailbox ${name}`),
    licenseID: license.ID,
    description: `${name}@${DOMAIN}`,
    ...{ name, teamID, agentID, isActive },
  });
  const createDomain = (name: string, status: EmailDomainStatus) => ({
    ...identify(`domain ${name}`),
    ...{ name, status, dns: getSendingRecords(name) },
  });
  // Created before the reply addresses, which take its ID.
  const shopDomain = createDomain(DOMAIN, EmailDomainStatus.Active);
  const createReplyAddress = (prefix: string, verified: boolean) => ({
    ...identify(`reply ${prefix}`),
    ...{ email: `${prefix}@${DOMAIN}`, prefix, emailDomainID: shopDomain.ID, verified },
  });
  const returnsAddress = createReplyAddress("returns", true);
  const listSenders = (senders: string[]) => senders.map((email) => ({ ...identify(`sender ${email}`), email }));
  // Picks the first agent who isn't a viewer and isn't in the Returns team. Without that team, the
  // first agent who isn't a viewer is taken, and if none fits, the mailbox gets a null agent.
  const wholesaleAgent = records.agents.find(
    ({ ID, roles }) => roles[0] !== "viewer" && !returnsTeam?.agentIDs.includes(ID),
  );

  // These assignments replace the lists rather than add to them.
  records.mailboxes = [
    createMailbox("returns", returnsTeam?.ID ?? license.defaultTeamID, true),
    createMailbox("wholesale", license.defaultTeamID, false, wholesaleAgent?.ID),
  ];
  records.emailDomains = [
    shopDomain,
    createDomain("birchandbloom-gifts.example", EmailDomainStatus.Active),
    createDomain("bloomstudio.example", EmailDomainStatus.PendingConfiguration),
  ];
  // Each verified value agrees with the isActive of the mailbox of the same name, as isForwarded
  // would find it.
  records.replyAddresses = [returnsAddress, createReplyAddress("wholesale", false)];
  // Both lists mix whole domains with single addresses, the two forms that isListed matches.
  records.trustedEmails = listSenders(["greenleaf-growers.example", "tracking@swiftparcel.example"]);
  records.blockedEmails = listSenders(["rank-first-today.example", "prizes@lucky-draw.example"]);
  if (returnsTeam)
    Object.assign(returnsTeam, { replyAddressID: returnsAddress.ID, replyName: "Birch & Bloom Returns" });
}
