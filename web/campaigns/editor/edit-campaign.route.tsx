/*
 * Loads one campaign by the id in the URL, lets the editor change it and stores the result. The
 * loader turns the fetched greeting into a campaign, which the component keeps as `stored`: the
 * editor starts from it, and saving uses it as the "before" state. Saving converts the edited
 * campaign back to a greeting payload, sends it and, on success only, tells the editor and moves
 * on to the saved campaign's path. The editor is keyed by campaign id, so another campaign gets a
 * fresh one.
 */
import { type LoaderFunctionArgs, redirect, useLoaderData, useLocation, useNavigate } from "react-router";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { track } from "@/services/analytics/analytics.instance";
import { greetingQuery } from "@/services/configuration/greetings/greetings.get";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { useUpdateGreeting } from "@/services/configuration/greetings/greetings.update";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { useCampaignGroupAccess } from "../access/use-campaign-group-access";
import { CampaignAnalyticsElement, campaignPayloads } from "../campaign-analytics";
import { getCampaignsListPath, getSavedCampaignPath } from "../campaign-paths";
import { useRevealCampaign } from "../list/filters/use-reveal-campaign";
import type { Campaign } from "../model/campaign.types";
import { isCampaignReadOnly } from "../model/campaign-status";
import { toCampaign, toGreetingPayload } from "../model/greeting-serialization";
import { CampaignEditor } from "./CampaignEditor";
import { DiscardChangesContainer } from "./DiscardChangesContainer";

export const handle: RouteHandle = {
  pageTitle: { title: "Edit campaign | Customers", description: "Change a campaign's message and who sees it." },
};

/** An editor starts from the newest record. The list is for checking the name. */
export async function loader({ params: { id = "" } }: LoaderFunctionArgs): Promise<Campaign> {
  // Comes before the fetches, so a user without access is sent away with no request made here.
  if (lacksPermission(Permission.MessagingModuleAccess)) throw redirect(AppPaths.customers.base);
  // Digits only, because the id goes through `Number` below: a missing id would become 0 and "12a"
  // would become NaN.
  if (!/^\d+$/.test(id)) throw new Error(`Campaign with id ${id} not found`);
  // The three start together and the loader waits for all of them, but only the greeting's result
  // is read here.
  const [greeting] = await Promise.all([
    greetingQuery.fetch(Number(id)),
    greetingsQuery.ensure(),
    licensePropertiesQuery.prefetch({}),
  ]);
  return toCampaign(greeting);
}

export default function EditCampaignRoute() {
  const stored = useLoaderData<Campaign>();
  const { pathname } = useLocation();
  const navigate = useNavigate();
  const { canManageCampaignGroup } = useCampaignGroupAccess();
  const { mutateAsync: updateGreeting } = useUpdateGreeting();
  const { run } = useAsyncAction();
  const revealCampaign = useRevealCampaign();
  // These two exits must stay below the hooks, which React needs to run in the same order on every
  // render.
  if (!canManageCampaignGroup(stored.groupId)) return <Redirect to={getCampaignsListPath()} />;
  if (isCampaignReadOnly(stored)) throw new Error(`Campaign with id ${stored.id} is read-only and cannot be edited`);

  async function save(campaign: Campaign, onStored: () => void) {
    const greetingId = Number(campaign.id);
    const update = toGreetingPayload(campaign, false);
    track().campaignsEditorElementChanged(
      campaignPayloads.campaignsEditorElementChanged(stored, campaign, pathname, campaign.id),
    );
    track().campaignsActionCompleted(
      campaignPayloads.campaignsActionCompleted(CampaignAnalyticsElement.Edit, campaign, pathname),
    );
    // The campaign as it was loaded, put through the same conversion as `update` so that both have
    // the same shape. The active flag is set from the loaded campaign.
    const opened = { ...toGreetingPayload(stored, false), active: stored.isActive };
    // Filled by `send` once the update has resolved. The `isSaved` check below keeps the empty
    // start value from reaching `navigate`.
    let path = "";
    async function send() {
      const saved = await updateGreeting({ greetingId, update, opened });
      revealCampaign(saved);
      path = getSavedCampaignPath(saved);
    }
    const isSaved = await run(send, {
      successMessage: "Campaign updated",
      errorMessage: getUnsavedMessage("campaign", "Failed to update campaign"),
    });
    if (!isSaved) return false;
    // Runs before the navigation, so the editor knows its values are stored by the time the route
    // is left.
    onStored();
    await navigate(path);
    return true;
  }

  return (
    <>
      <CampaignEditor key={stored.id} initialGreeting={stored} isEditing handleOnSubmit={save} />
      <DiscardChangesContainer />
    </>
  );
}
