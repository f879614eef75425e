import type { ReactNode } from "react";
import { useMatch, useParams } from "react-router";
import { Page } from "@/design-system/page/Page";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getCampaignTypeLabel, normalizeCampaignListView } from "../../model/campaign-status";
import { AddCampaignButton } from "./AddCampaignButton";
import { MultipleCampaignsSetting } from "./MultipleCampaignsSetting";

/** Which list the URL names. The custom list holds the editable campaigns of every status. */
export function useListView() {
  const view = normalizeCampaignListView(useParams().view);
  return { view, customOnly: useMatch(AppPaths.customers.campaignsCustom) !== null };
}

/** The frame and header of a campaigns list. */
export function CampaignsPage({ onAdd, children }: { onAdd: (groupId: string) => void; children: ReactNode }) {
  const { view, customOnly } = useListView();
  return (
    <Page
      title={`${customOnly ? "Custom" : getCampaignTypeLabel(view)} Campaigns`}
      width="wide"
      actions={
        <>
          {(view === "ongoing" || customOnly) && <MultipleCampaignsSetting />}
          <AddCampaignButton onAdd={onAdd} />
        </>
      }
    >
      {children}
    </Page>
  );
}
