import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { openWorkspace, sandbox } from "@/testing/render-screen";
import { sendInvitation } from "./invitations";

const readEmails = async () => (await sandbox.call<{ to: string }[]>("GET", "emails")).map(({ to }) => to);
const readChatAgents = async () => (await unwrap(agentsClient().list())).map(({ id }) => id);
const readHelpDeskAgents = async () => (await unwrap(fernholtAgentsClient().list())).map(({ email }) => email);

test.each([
  ["gets one welcome e-mail", "ZideVaz", "accounts:invite", readEmails],
  ["joins the chats once", "Quintaro", "create_agent", readChatAgents],
  ["joins the help desk once", "Fernholt", "/v1/agents", readHelpDeskAgents],
] as const)("whoever is invited %s, although the response was lost", async (_, product, match, readAddresses) => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match, method: "POST", loses_response: true, times: 1 }] });
  const email = "ivy@birchandbloom.example";
  await sendInvitation({ email, product, role: product === "ZideVaz" ? "member" : "normal" });
  expect((await readAddresses()).filter((address) => address === email)).toHaveLength(1);
});
