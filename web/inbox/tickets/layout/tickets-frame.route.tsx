/*
 * Frames the nested ticket routes with a page title, an access check and the modal hosts. The
 * outer Suspense covers whatever suspends around the access check, the inner one only the nested
 * route, so the modal hosts stay in place while a route loads. Both show the same skeleton, which
 * avoids a visible switch between them.
 */
import { Suspense } from "react";
import { Outlet } from "react-router";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { PageMeta } from "@/routing/titles/PageMeta";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { NewTicketModalsHost } from "../create/NewTicketModalsHost";
import { TicketsModalsHost } from "../TicketsModalsHost";
import { useTicketListTitle } from "../views/use-ticket-list-title";
import { ensureHelpDeskData } from "./ensure-tickets-page-data";
import { TicketLayoutSkeleton } from "./TicketLayoutSkeleton";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * The title depends on the current view, so PageMeta sets it during rendering.
 */
export const handle: RouteHandle = { pageTitle: null };

/**
 * The list's title replaces [:view]. "All tickets" would give "All tickets tickets — prioritize…",
 * which nameTicketsOnce shortens to "All tickets — prioritize…".
 */
const PAGE_TITLE = {
  title: "[:view] | Tickets | Inbox",
  description:
    "[:view] tickets — prioritize and manage them efficiently to ensure fast issue resolution and deliver superior customer support outcomes.",
};

/** A view such as "All tickets" brings the word along. */
const nameTicketsOnce = (description: string) => description.replace("tickets tickets", "tickets");

/**
 * Sits inside RestrictAccess, so its requests start only once that renders its children.
 */
function TicketsSection() {
  // Starts these requests beside the list's, instead of after it when the first ticket opens.
  useMountEffect(() => void ensureHelpDeskData());
  return (
    <>
      <Suspense fallback={<TicketLayoutSkeleton />}>
        <Outlet />
      </Suspense>
      <TicketsModalsHost />
      <NewTicketModalsHost />
    </>
  );
}

export default function TicketsFrame() {
  const title = useTicketListTitle();
  return (
    <>
      <PageMeta pageTitle={PAGE_TITLE} customParams={{ view: title }} descriptionTransform={nameTicketsOnce} />
      <Suspense fallback={<TicketLayoutSkeleton />}>
        <RestrictAccess product={Product.Fernholt} header={title}>
          <TicketsSection />
        </RestrictAccess>
      </Suspense>
    </>
  );
}
