/*
 * Drives the opportunities panel and the capture switch in a browser against a sandboxed
 * workspace, with fixed visitor figures and real greeting records. A test opens the workspace,
 * stores the greetings it needs, renders, clicks, and then reads the greetings back to see what
 * was saved. Failures are injected just before the click that should meet them, and analytics are
 * recorded from a point before the clicks that are checked.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { CREATED_VIA_OPPORTUNITIES } from "@/campaigns/model/campaign.types";
import { toGreetingPayload } from "@/campaigns/model/greeting-serialization";
import { opportunityUseCases, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { getOpportunityTemplate } from "@/campaigns/recommended/opportunity-campaign-map";
import { buildRecommendedCampaign } from "@/campaigns/recommended/recommended-greetings";
import { unwrap } from "@/foundation/http/api-client";
import { greetingsClient } from "@/services/configuration/greetings/greetings.instance";
import type { NewGreeting } from "@/services/configuration/greetings/greetings.types";
import { FeatureFlag, featureQuery, featuresQuery } from "@/services/flags/features.list";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { OpportunityCaptureSwitch } from "./capture/OpportunityCaptureSwitch";
import { OpportunitiesPanel } from "./OpportunitiesPanel";
import { type OpportunityFigures, OpportunityFiguresContext } from "./opportunity-figures-context";
import { useOpportunityNotificationStore } from "./opportunity-notification-store";

const ID = "product-comparison";
/**
 * `as const` keeps the literal id as the key type, where a plain pair would widen it to string and
 * no longer fit the figures.
 */
const opportunityCounts = new Map([[ID, 2] as const]);
const FIGURES: OpportunityFigures = {
  hasBuyers: true,
  isLoading: false,
  opportunityCounts,
  opportunityCartTotals: new Map(),
  filteredOpportunityCounts: opportunityCounts,
  filteredOpportunityCartTotals: new Map(),
};

/**
 * Owns the cohorts as the real parent does, so a click that changes them renders the panel again
 * with the new list. The figures stay the same throughout.
 */
function Panel({ cohorts: initial = [] }: { cohorts?: ShoppingOpportunityId[] }) {
  const [cohorts, setCohorts] = useState(initial);
  return (
    <div>
      <OpportunityFiguresContext value={FIGURES}>
        <OpportunitiesPanel cohorts={cohorts} onCohortsChange={setCohorts} />
      </OpportunityFiguresContext>
    </div>
  );
}

const button = (name: string) => page.getByRole("button", { name, exact: true });
const readGreeting = (id: number) => unwrap(greetingsClient().get(id));
/**
 * The fault is used up by one update. Of two updates one therefore fails, and a second attempt at
 * the same action succeeds.
 */
const failNextUpdate = () => sandbox.setFaults({ fail: [{ match: "update_greeting", status: 400, times: 1 }] });

/**
 * The given fields are spread last and win over the built payload, which is how a test gets a
 * stopped greeting, another group or other properties.
 */
async function addGreeting(fields: Partial<NewGreeting>): Promise<number> {
  const template = getOpportunityTemplate(ID);
  if (!template) throw new Error(`${ID} has no template`);
  const campaign = await buildRecommendedCampaign({ opportunityId: ID, template, groupId: "0", isAiCampaign: false });
  return (await unwrap(greetingsClient().create({ ...toGreetingPayload(campaign, true), ...fields }))).id;
}

test("enabling restarts the first team's greetings, and a partial failure is no launch", async () => {
  await openWorkspace();
  const ids: number[] = [];
  // Each greeting is awaited before the next, so the ids keep this order: two for group 0, then
  // one for group 1.
  for (const group of [0, 0, 1]) ids.push(await addGreeting({ active: false, group }));
  await renderScreen(<Panel cohorts={[ID]} />);
  const getEvents = recordAnalytics();
  await button("Preview and launch").click();
  await failNextUpdate();
  await button("Enable campaign").click();

  await expect.element(button("View campaign")).toBeVisible();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  await expect.element(page.getByText(/^Failed to/)).toBeVisible();
  const [first, second, otherTeam] = await Promise.all(ids.map(readGreeting));
  // Either of the two updates may be the one that fails, so the pair is sorted before it is
  // compared, and false sorts before true. The greeting of group 1 must still be stopped.
  expect([[first?.active, second?.active].sort(), otherTeam?.active]).toEqual([[false, true], false]);
  expect(getEvents("shoppingRecommendedActionCtaClicked")).toMatchObject([{ sub_segment_id: ID }]);
  expect(getEvents("shoppingRecommendedCampaignLaunched")).toEqual([]);
});

test.each([
  ["made in the editor", {}],
  ["launched without the AI agent", { created_via: CREATED_VIA_OPPORTUNITIES }],
])("a campaign that was %s stays without it when its opportunity is switched on again", async (_, origin) => {
  await openWorkspace();
  const properties = { use_case: opportunityUseCases[ID], is_ai_campaign: "0", ...origin };
  const id = await addGreeting({ active: false, properties });
  await renderScreen(<Panel />);
  await button("View all").click();
  await page.getByRole("switch", { name: "Comparing products campaign" }).click();
  // The click returns before the update is stored, hence the polling. The properties must come
  // back as they were saved, with `is_ai_campaign` still at "0".
  await expect.poll(() => readGreeting(id)).toMatchObject({ active: true, properties });
});

test("a running campaign is reviewed from its pill, and a failed republish keeps the dialog and its choice", async () => {
  await openWorkspace();
  await featuresQuery.ensure();
  // The features are loaded first, so that their arrival can't replace this value. The steps below
  // rely on a pill that expands in place.
  featureQuery.set(FeatureFlag.OpportunitiesShortenedPath, false);
  const id = await addGreeting({});
  await renderScreen(<Panel />);
  const getEvents = recordAnalytics();
  const pill = button("2 Comparing products");
  await pill.click();
  await expect.element(pill).toHaveAttribute("aria-expanded", "true");
  await expect.element(button("View campaign")).toBeVisible();
  await userEvent.keyboard("{ArrowDown}");
  await button("Review campaign").click();

  const personalize = page.getByRole("switch", { name: "Personalize with AI Agent" });
  // There is nothing to republish until the personalization choice differs from the saved one.
  await expect.element(button("Republish")).toBeDisabled();
  await personalize.click();
  await failNextUpdate();
  await button("Republish").click();
  await expect.element(page.getByText(/^Failed to/)).toBeVisible();
  // The dialog is still open with the new choice, so the next click repeats the same request, this
  // time without the fault.
  await expect.element(personalize).toBeChecked();
  await button("Republish").click();
  await expect.element(personalize).not.toBeInTheDocument();
  await expect.element(pill).toHaveFocus();
  expect((await readGreeting(id)).properties).toMatchObject({ is_ai_campaign: "1", use_case: opportunityUseCases[ID] });
  // An array has to match in length too, so this also proves that the failed first attempt
  // reported no launch.
  expect(getEvents("shoppingRecommendedCampaignLaunched")).toMatchObject([
    { campaign_launch_type: "republished", campaign_ids: [id], is_ai_personalized: true, launch_location: "real_time" },
  ]);
});

test("removing a filter shows its loss, and ignoring that keeps the focus in the panel", async () => {
  await openWorkspace();
  // The store lives outside React, so the notification can be queued before the panel exists. It
  // shows once the only cohort is removed, since an opportunity in focus takes the banner's place.
  useOpportunityNotificationStore.getState().enqueueNotification(ID, "");
  await renderScreen(<Panel cohorts={[ID]} />);
  await page.getByRole("button", { pressed: true }).click();
  await button("Ignore loss").click();
  await expect.element(button("Ignore loss")).not.toBeInTheDocument();
  await expect.element(button("View all")).toHaveFocus();
});

test("capture restarts a campaign whose end date has passed", async () => {
  await openWorkspace();
  const id = await addGreeting({ active: false, active_until: "2020-01-31T00:00:00.000000Z" });
  await renderScreen(<OpportunityCaptureSwitch />);
  await page.getByRole("switch").click();
  // Both halves matter: the campaign has to be running, and the end date that has passed has to be
  // gone.
  await expect.poll(() => readGreeting(id)).toSatisfy(({ active, active_until }) => active && !active_until);
  // The switch is enabled again only after the whole toggle has finished, so no request is left
  // running when the test ends.
  await expect.element(page.getByRole("switch")).toBeEnabled();
});
