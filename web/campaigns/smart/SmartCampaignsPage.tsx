/*
 * Lays out the campaign blocks under tabs. The greetings are turned into a catalogue, and the
 * catalogue decides which tabs exist, which block the URL hash points to and which blocks are
 * listed. The conversion state is read once here and shared by the blocks, so that they don't each
 * ask for it.
 */
import { useEffect, useMemo, useState } from "react";
import { useLocation } from "react-router";
import { Page } from "@/design-system/page/Page";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { Apps } from "@/icons/lib/Apps";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { track } from "@/services/analytics/analytics.instance";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { campaignPayloads } from "../campaign-analytics";
import { CampaignStrings } from "../campaign-strings";
import { useGreetings } from "../data/use-campaigns";
import { MultipleCampaignsSetting } from "../list/header/MultipleCampaignsSetting";
import { SmartCampaignBlock } from "./SmartCampaignBlock";
import styles from "./smart.module.css";
import { buildSmartCatalogue, type SmartCampaignsTab } from "./smart-catalogue";
import { useSmartCampaignConversion } from "./use-smart-campaign-conversion";

const { smartHeader, smartTabs } = CampaignStrings.campaigns;

const TABS = [
  { id: "sales", label: smartTabs.sales, icon: ShoppingCart },
  { id: "leads", label: smartTabs.leads, icon: TargetArrow },
  { id: "other", label: smartTabs.other, icon: Apps },
] as const;

function BlocksSkeleton() {
  return (
    <div role="status" aria-label="Loading campaigns" className={styles.blocks}>
      <SkeletonText width="100%" height={300} animated />
      <SkeletonText width="100%" height={300} animated />
    </div>
  );
}

/** The recommended campaigns of all shopping opportunities, with their reach and performance. */
export function SmartCampaignsPage() {
  const greetings = useGreetings();
  // Read only for its error, which matters further down when there are no greetings to show.
  const { error } = greetingsQuery.useQuery();
  // Stays undefined until the greetings arrive, and the `??` below then shows the skeleton. An
  // empty catalogue is not nullish, so it gives an empty list instead.
  const catalogue = useMemo(() => greetings && buildSmartCatalogue(greetings), [greetings]);
  const conversion = useSmartCampaignConversion();
  // The "other" tab is offered only once the catalogue has a block for it; the remaining tabs show
  // even when empty.
  const tabs = TABS.filter(({ id }) => id !== "other" || catalogue?.some((block) => block.tab === id));
  const { pathname: path, hash, state } = useLocation();
  // A hash of `#42` links to the block that holds the greeting with id 42.
  const linked = catalogue?.find((block) => block.greetings.some(({ id }) => hash === `#${id}`));
  const [chosenTab, setChosenTab] = useState<SmartCampaignsTab>();
  // A tab chosen by hand wins over the linked block's tab, and "sales" is the fallback. The search
  // runs over the visible tabs, so the result is one that the control can display.
  const tab = tabs.find(({ id }) => id === (chosenTab ?? linked?.tab))?.id ?? "sales";

  // State keeps the first value, so a later change of the location state doesn't send the opened
  // event again.
  const [referrer] = useState<string | undefined>(state?.referring_location);
  useEffect(() => {
    track().campaignsOpened(campaignPayloads.campaignsOpened("list", "smart", path, referrer));
  }, [path, referrer]);

  // The control passes a plain string; looking it up narrows it to a known tab id. Pressing the
  // current tab neither stores nor tracks anything.
  function chooseTab(id: string): void {
    const next = tabs.find((other) => other.id === id)?.id;
    if (!next || next === tab) return;
    setChosenTab(next);
    track().campaignsFiltersApplied({ tab: next, path });
  }

  // Thrown while rendering, so that an error boundary takes over. With greetings at hand, the page
  // stays up despite the error.
  if (error && !greetings) throw error;
  return (
    <Page
      title={smartHeader.title}
      titleAdornment={<InfoNote text={smartHeader.tooltip} />}
      actions={<MultipleCampaignsSetting />}
      width="dashboard"
      skeleton={<BlocksSkeleton />}
    >
      <div className={styles.blocks}>
        <SegmentedControl
          size="sm"
          aria-label={smartTabs.ariaLabel}
          buttons={tabs}
          currentId={tab}
          onButtonClick={chooseTab}
        />
        {catalogue
          ?.filter((block) => block.tab === tab)
          .map((block) => (
            <SmartCampaignBlock key={block.key} block={block} isLinked={block === linked} conversion={conversion} />
          )) ?? <BlocksSkeleton />}
      </div>
    </Page>
  );
}
