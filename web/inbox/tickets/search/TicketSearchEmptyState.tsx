/*
 * Explains why a ticket search shows nothing. A search that was cut short gets the advice to
 * narrow the phrase; a complete one gets links that repeat it in the other silos, and a button
 * that clears it. The links carry over the whole query string of the current URL, so the phrase
 * goes along.
 */
import { Fragment } from "react";
import { Link, useLocation } from "react-router";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getTicketSearchPath } from "@/foundation/paths/ticket-paths";
import { cssVar } from "@/foundation/react/css-var";
import { Search } from "@/icons/lib/Search";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { siloViews } from "../views/system-view-list";
import { useTicketView } from "../views/use-ticket-view";

/**
 * The text before each link, by its position: three links read "A, B and C". A longer list needs
 * more entries here.
 */
const SEPARATORS = ["", ", ", " and "];

/** `accurateResults` is false when the service has cut the search short. */
export function TicketSearchEmptyState({ accurateResults }: { accurateResults?: boolean | null }) {
  const { viewType } = useTicketView();
  const { search } = useLocation();
  const writeParams = useSearchParamsWriter();
  const icon = <Icon source={Search} />;
  // `null` and `undefined` count as cut short too, so a caller has to pass true to get the links.
  if (!accurateResults) {
    return (
      <EmptyState
        centered
        icon={icon}
        title="Search is too broad to show results"
        description="Try a more specific phrase to get matches."
      />
    );
  }
  // A view that is no silo is treated as `All`, which is then the one left out of the links.
  const shownSilo = siloViews.some(({ viewId }) => viewId === viewType) ? viewType : TicketViewType.All;
  const links = siloViews
    .filter(({ viewId }) => viewId !== shownSilo)
    .map(({ viewId, label }, index) => (
      <Fragment key={viewId}>
        {SEPARATORS[index]}
        <Link to={getTicketSearchPath(viewId) + search} style={{ color: cssVar(DesignToken.ContentBasicInfo) }}>
          {label}
        </Link>
      </Fragment>
    ));
  return (
    <EmptyState
      centered
      icon={icon}
      title="No matching tickets found"
      description={<>Check the {links} folders or clear the search.</>}
      actions={<ClearSearchButton onClear={() => writeParams({ query: null, page: null }, { push: true })} />}
    />
  );
}
