/*
 * Explains why a list has no rows, with a title and description chosen by view type. When filters
 * or a search narrow a view that isn't a custom one, a general "no match" text replaces them. The
 * archive, spam and trash views also get a link to a help article.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Tickets } from "@/icons/lib/Tickets";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { useTicketFilters } from "../../filters/use-ticket-filters";
import { useTicketView } from "../../views/use-ticket-view";

type Texts = [title: string, description: string];

/**
 * The Record type requires an entry for each view type, so a new type without texts fails to
 * compile instead of rendering an empty state without words.
 */
const TEXTS: Record<TicketViewType, Texts> = {
  [TicketViewType.All]: ["No tickets yet", "Emails and requests from your customers will appear here."],
  [TicketViewType.Undelivered]: ["Everything was delivered", "All messages of the last 7 days reached your customers."],
  [TicketViewType.Unassigned]: ["No unassigned tickets", "Every open ticket of your teams has someone working on it."],
  [TicketViewType.MyOpen]: ["You're all caught up", "Open tickets assigned to you will appear here."],
  [TicketViewType.Open]: ["No open tickets", "Tickets that wait for your team's reply will appear here."],
  [TicketViewType.Pending]: ["No pending tickets", "Tickets that wait for a customer's reply will appear here."],
  [TicketViewType.OnHold]: ["No tickets on hold", "Tickets that wait for someone else will appear here."],
  [TicketViewType.Solved]: ["No solved tickets", "Tickets that your team has solved will appear here."],
  [TicketViewType.Closed]: ["No closed tickets", "Tickets that need no further replies will appear here."],
  [TicketViewType.Archive]: ["The archive is empty", "Archive tickets to keep them out of your lists."],
  [TicketViewType.Spam]: ["No spam", "Tickets marked as spam will appear here."],
  [TicketViewType.Trash]: ["The trash is empty", "Tickets moved to the trash will appear here."],
  [TicketViewType.Custom]: ["No tickets in this view", "Tickets that match its filters will appear here."],
};
const NO_MATCH: Texts = ["No tickets match these filters", "Change or remove a filter to see more."];
/**
 * Decides only about the help link. The texts of these views come from TEXTS like the others.
 */
const FOLDERS: TicketViewType[] = [TicketViewType.Archive, TicketViewType.Spam, TicketViewType.Trash];

/**
 * Shared with the compact e-mail promo, so both empty states show the same icon.
 */
export const ticketsEmptyIcon = <Icon source={Tickets} />;

export function TicketListEmptyState() {
  const { viewType, isCustomView } = useTicketView();
  // Custom views are left out because filters are part of what they are. With a filter applied, an
  // empty Solved view says "No tickets match these filters", while a custom view keeps "No tickets
  // in this view".
  const isNarrowed = useTicketFilters().hasFiltersOrSearchApplied && !isCustomView;
  // Only the texts change here. A narrowed Trash view says that nothing matches but still offers
  // the help link, which depends on viewType alone.
  const [title, description] = isNarrowed ? NO_MATCH : TEXTS[viewType];
  return (
    <EmptyState
      centered
      icon={ticketsEmptyIcon}
      title={title}
      description={description}
      actions={
        FOLDERS.includes(viewType) && (
          <Button
            kind="link"
            icon={OpenInNew}
            iconPosition="right"
            href={helpArticleUrl(HelpArticle.ARCHIVE_TRASH_AND_SPAM_FOLDERS)}
            target="_blank"
            rel="noopener noreferrer"
          >
            Follow instructions
          </Button>
        )
      }
    />
  );
}
