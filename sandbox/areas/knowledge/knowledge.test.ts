/*
 * Runs the page's own service clients against the sandbox and checks what an AI agent can answer
 * before and after its knowledge changes. Most tests add or remove a source, wait until learning
 * has ended and then ask a question, taking the reply's text as proof of what was learned.
 * Learning goes on after the request returns, hence the polling. Two tests call the passage and
 * website readers directly, as their cases need no agent. Willow's id is looked up before each
 * test and is the default for the helpers.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { chatWithAiAgent } from "@/services/ai-agents/agents/agents.chat";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { agentSourcesClient } from "@/services/knowledge/assignment/agent-sources.instance";
import { knowledgeHubClient } from "@/services/knowledge/hub/knowledge-hub.instance";
import type { LearnedSource, NewWebsiteSource } from "@/services/knowledge/knowledge.types";
import { questionsClient } from "@/services/knowledge/questions/questions.instance";
import type { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { skillsClient } from "@/services/knowledge/skills.instance";
import { sourceDocumentsClient } from "@/services/knowledge/structure/source-documents.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";
import type { ShopOwner } from "../customer-page/shop-paths";
import { Team } from "../team/sample";
import type { StoredHubSource } from "./knowledge.state";
import { listPassages } from "./passages";
import { readWebsite } from "./read-website";

const sandbox = putPageOnSandbox();
let willow: string;

beforeEach(async () => {
  const ids = await aiAgentsQuery.ensure();
  willow = ids.find((id) => aiAgentQuery.read(id)?.name === "Willow") ?? "";
});

/**
 * Starts learning at once and belongs to no agent; tests override only the fields they are about.
 */
const website: NewWebsiteSource = {
  url: "https://wiki.birchandbloom.example/",
  max_depth: 3,
  agent_ids: [],
  start_learning: true,
  manual_skill_assignment: true,
  sync_interval_days: 30,
};

async function ask(message: string, agent_id = willow): Promise<string> {
  const onMessage = vi.fn();
  await chatWithAiAgent({ data: { agent_id, chat_id: "t1", message }, handlers: { onMessage } });
  // Only the last message counts. If none arrived, this is undefined and the caller's assertion
  // fails.
  return onMessage.mock.lastCall?.[0].text;
}

async function listGaps(status: KnowledgeGapStatus) {
  const filters = { ai_agent_id: willow, status, include_total: true };
  const { result } = await questionsClient().list({
    filters,
    pagination: { page: 1, page_size: 20 },
    sort_order: "desc",
  });
  return result?.items ?? [];
}

const readSource = async (id = ""): Promise<LearnedSource | undefined> =>
  (await skillsClient().list({ ids: [id] })).result?.[0];
/**
 * A missing source doesn't match either, so a wrong id ends in a timeout rather than a pass.
 */
const waitForStatus = (id: string | undefined, status: string) =>
  vi.waitFor(async () => expect(await readSource(id)).toMatchObject({ status }), { timeout: 10_000, interval: 200 });

test("an agent answers from a website once it has learned it, and from no deleted page", async () => {
  const { result: source } = await skillsClient().addUrl({ ...website, agent_ids: [willow] });
  // Asked before learning has finished, this shows that assigning a source isn't enough for an
  // answer.
  expect(source).toMatchObject({ status: "PENDING", learned_at: null });
  expect(await ask("Can I return a plant?")).toContain("not sure");
  const pageCounts: number[] = [];
  await vi.waitFor(
    async () => {
      const { status, learning_progress } = (await readSource(source?.id)) ?? {};
      // Runs before the assertion, so polls that fail still leave their count behind. Counts of 1,
      // 1 and 3 would make two distinct values, enough to show that progress is reported on the
      // way.
      if (learning_progress) pageCounts.push(learning_progress.scraped_pages);
      expect(status).toBe("COMPLETED");
    },
    { timeout: 10_000, interval: 100 },
  );
  expect(new Set(pageCounts).size).toBeGreaterThan(1);
  expect(await ask("Can I return a plant?")).toContain("within 30 days");

  const source_id = source?.id ?? "";
  const { result: structure } = await sourceDocumentsClient().getStructure({ source_id });
  const page = structure?.categories.flatMap(({ documents }) => documents).find(({ name }) => /guarantee/.test(name));
  await sourceDocumentsClient().removeDocuments({ source_id, document_ids: [page?.document_id ?? ""] });
  // Learning again is the point: the website still has the page, but a deleted one must not come
  // back.
  await skillsClient().learn({ id: source_id });
  await waitForStatus(source_id, "COMPLETED");
  expect(await ask("Can I return a plant?")).not.toContain("within 30 days");
}, 30_000);

test("a website is added once, and one that isn't on this machine can't be learned", async () => {
  await skillsClient().addUrl(website);
  // Only the trailing slash differs, which must not make it another website.
  const again = await skillsClient().addUrl({ ...website, url: "https://wiki.birchandbloom.example" });
  expect(again.error?.status).toBe(409);
  const { error } = await skillsClient().addUrl({ ...website, url: "https://blocked.example" });
  expect(error?.reasonCode).toBe("BLOCKED_CLOUDFLARE");
  // Unlike the blocked address, this one is accepted, and the failure shows only in the status
  // once learning has run.
  const { result } = await skillsClient().addUrl({ ...website, url: "https://elsewhere.example" });
  await waitForStatus(result?.id, "FAILED");
});

test("an uploaded file is learned, and a cancelled one isn't", async () => {
  const upload = async (name: string) => {
    const body = new FormData();
    body.append("file", new File(["Size,Price\nSmall planter,$12\nLarge planter,$30"], name));
    body.append("agent_ids", JSON.stringify([willow]));
    // Node has no XMLHttpRequest, with which the page uploads.
    const headers = { Authorization: `Bearer ${await sandbox.signIn()}` };
    const url = `${sandbox.origin}/services/ruxo/nlp-gateway/v3/ai-agents/skills/add-file`;
    const { id } = await (await fetch(url, { method: "POST", headers, body })).json();
    return id;
  };
  // The uploads run one after the other. The second is cancelled straight away, before it can
  // complete.
  const [prices, cancelled] = [await upload("prices.csv"), await upload("more.csv")];
  await skillsClient().cancelLearning({ id: cancelled });
  await waitForStatus(prices, "COMPLETED");
  expect(await readSource(cancelled)).toMatchObject({ status: "FAILED", learned_at: null });
  // The row is found by its first column, and the price is labelled with the head of its own
  // column.
  expect(await ask("What is the price of the large planter?")).toBe("Large planter, Price: $30");
});

/** Has a customer of Willow's say this. */
async function write(...texts: string[]): Promise<void> {
  // With the other agents off and Willow on the General team, it is she who gets the customer's
  // messages, so the gaps are recorded under her id.
  for (const id of await aiAgentsQuery.ensure()) await aiAgentsClient().updateStatus({ id, enabled: id === willow });
  await aiAgentsClient().patch({ id: willow, teams: [Team.General] });
  const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: "https://birchandbloom.example/" })).body;
  // Sent in order, as the first question becomes the gap's main question.
  for (const text of texts)
    await sandbox.call(`/customer/events?as=${customer_id}`, { events: [{ type: "message", text }] });
}

test("a customer's unknown question becomes a gap, which its answer closes and the answer's deletion opens", async () => {
  expect(await ask("Hello")).toContain("What would you like to know?");
  expect(await ask("Do you sell lawnmowers?")).toContain("not sure");
  await write("Do you buy used pots?", "Would you buy my used pots?");
  const [gap, ...others] = await listGaps("needs_answer");
  // The second question shares enough words with the first to reach the 0.6 that `recordGap` asks
  // for, so it raises the frequency from 1 to 2 instead of adding a gap.
  expect(gap).toMatchObject({ main_question: "Do you buy used pots?", frequency: 2 });
  // Also shows that the lawnmower question left no gap: it was asked in the test chat, not by a
  // customer.
  expect(others).toEqual([]);

  const { result: pair } = await knowledgeHubClient().addQuestionAnswer({
    question: "Do you buy used pots?",
    answer: "Yes, **clean** ones.",
    question_id: gap?.id ?? "",
    agent_id: willow,
  });
  const id = pair?.id ?? "";
  expect((await agentSourcesClient().add({ id: willow, sources: [id] })).error).toBeNull();
  expect(await listGaps("answered")).toMatchObject([{ id: gap?.id }]);
  // The answer is usable only once it is synchronized, so the question is repeated until then. The
  // reply comes without the markdown asterisks.
  await vi.waitFor(async () => expect(await ask("Do you buy used pots?")).toBe("Yes, clean ones."), { timeout: 5000 });

  await knowledgeHubClient().delete({ id });
  expect(await listGaps("needs_answer")).toMatchObject([{ id: gap?.id }]);
  // Deleting a source also takes its id off the agents that used it.
  expect((await aiAgentQuery.fetch(willow)).sources).toEqual([]);
});

test("taking a source from an agent, or deleting the agent, leaves it to the others and the Copilot", async () => {
  const fern = (await aiAgentsQuery.ensure()).find((id) => id !== willow) ?? "";
  const { sources } = await aiAgentQuery.fetch(fern);
  const before = await internalAgentsQuery.fetch();
  await agentSourcesClient().add({ id: willow, sources });
  await agentSourcesClient().remove({ id: fern, sources });
  await aiAgentsClient().delete({ id: fern });
  // Holds only because Willow starts without sources of her own; what she has now came from the
  // other agent.
  expect((await aiAgentQuery.fetch(willow)).sources).toEqual(sources);
  expect(await internalAgentsQuery.fetch()).toEqual(before);
  expect(await ask("Can I return a plant?")).toContain("within 30 days");
});

test("the answer to another question isn't quoted for a word that it shares by chance", async () => {
  const fern = (await aiAgentsQuery.ensure()).find((id) => id !== willow);
  // Only the sentence with the question mark is matched, so "order" and "late" don't count, and
  // "look" alone must not be enough.
  expect(await ask("My order is a day late. Could you look into it?", fern)).toContain("not sure");
  expect(await ask("We need forty pots. Do you have a price for that?", fern)).toContain("not sure");
  expect(await ask("How do I book a tour?", fern)).toContain("a week ahead");
});

test("what follows a list in an article isn't part of its last item", () => {
  // No blank line follows the list, so markdown would read the last sentence as part of the second
  // item. The expected text has one inserted.
  const content = "We need\n- a photo\n- the order number\nWe reply within a day.";
  const article = { id: "a", type: "ARTICLE", name: "Returns", content, synchronized_at: "2026-01-01T00:00:00Z" };
  const [passage] = listPassages({ learnedSources: [], hubSources: [article as StoredHubSource] }, ["a"]);
  expect(passage?.text).toBe("We need\n- a photo\n- the order number\n\nWe reply within a day.");
});

test("the shop's pages are also those of the organization's own website, and of the one with the widget", () => {
  const organization = { name: "Acme", company: { website: "https://www.acme.example" } } as ShopOwner["organization"];
  const owner = { organization, liveWidgets: new Set(["acme-garden.example"]) };
  const count = (url: string) => readWebsite({ id: "w", url, depth: 3 }, owner).length;
  // Covers the organization's domain without its www, a subdomain of it, and the host that is
  // known only through its live widget. A count of 0 for any of the three fails the test.
  expect(["acme", "shop.acme", "acme-garden"].map((name) => count(`https://${name}.example/`))).not.toContain(0);
  // Ends in the same letters as the organization's domain without being a subdomain, so a plain
  // comparison of endings would wrongly accept it.
  expect(count("https://notacme.example/")).toBe(0);
});

test("only who manages AI agents may change what they know", async () => {
  // Replaces the page's tokens with those of a teammate who may not manage AI agents, so the next
  // call is made in that teammate's name.
  tokenStorage().saveTokens(await sandbox.control.signIn("aisha@birchandbloom.example"));
  const { error } = await skillsClient().addUrl(website);
  expect(error?.status).toBe(403);
});
