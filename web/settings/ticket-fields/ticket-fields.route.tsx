/*
 * Lists the ticket fields in a table, with a button that leads to the form for a new one. The
 * query's data is turned into records, and both the count and the table use that one array, so
 * they can't disagree. `ListState` gets the query, the count and what to show for each outcome:
 * skeleton, error title, empty state, or the table as its child.
 */
import { RouteButton } from "@/design-system/button/RouteButton";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { TextFields } from "@/icons/lib/TextFields";
import { track } from "@/services/analytics/analytics.instance";
import { ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import { TicketFieldsTable } from "./TicketFieldsTable";

export default function TicketFieldsPage() {
  // The number of tickets that use a field changes without a push.
  const query = ticketFields.list.useQuery({ staleTime: 0 });
  // `query.data` is undefined until the first load ends, and `fields.length` is read in that
  // render too, so this has to yield an array even without data.
  const fields = ticketFields.useRecords(query.data);
  const description = (
    <>
      Use ticket fields to include extra information in your ticket details.{" "}
      <ExternalLink href={helpArticleUrl("ticket-fields")}>Learn more</ExternalLink>
    </>
  );
  // The button in the empty state leads to the same path but sends no event, so the click event
  // here doesn't count all the ways to the form.
  const newButton = (
    <RouteButton
      kind="primary"
      size="sm"
      icon={Add}
      to={SettingsPaths.ADD_TICKET_FIELD}
      onClick={() => track().ticketCustomFieldsNewFieldButtonClicked({ placement: "settings" })}
    >
      New ticket field
    </RouteButton>
  );
  return (
    <Page title="Ticket fields" description={description} actions={newButton} width="wide" fill>
      <ListState
        query={query}
        count={fields.length}
        errorTitle="We couldn't load your ticket fields"
        skeleton={<TableSkeleton rows={4} columns={5} size="large" />}
        empty={
          <EmptyState
            centered
            icon={<Icon source={TextFields} />}
            title="No ticket fields yet"
            description="Keep details such as an order number or a due date with each ticket."
            actions={<RouteButton to={SettingsPaths.ADD_TICKET_FIELD}>Create ticket field</RouteButton>}
          />
        }
      >
        <TicketFieldsTable fields={fields} />
      </ListState>
    </Page>
  );
}
