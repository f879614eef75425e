/*
 * Maps the current view name to a component, puts a header above it and the tab bar below. The
 * scroll offset of the home view is held here in one observable, which goes down both to that view
 * and to the floating header. A change of view remounts the container through its key. After that
 * one effect sets the offset back for home and another brings the keyboard focus into the new
 * view.
 */
import styled from "@emotion/styled";
import { useLayoutEffect, useRef } from "react";
import { useUpdateEffect } from "../elements/behavior/effects";
import { type Observable, useObservable } from "../elements/behavior/observable";
import { isViewBehindMoment } from "../moments/moment-view";
import { useWidgetSelector } from "../store/store-context";
import type { ViewName } from "../store/views.types";
import { ContactView } from "./ContactView";
import { FaqView } from "./Faq";
import { FernholtTicketFormView } from "./forms/FernholtTicketFormView";
import { FormView } from "./forms/FormView";
import { HomescreenView } from "./HomescreenView";
import { FloatingHeader, ViewHeader } from "./header/ViewHeader";
import { TabBar } from "./TabBar";

const Frame = styled.div(({ theme }) => ({
  position: "relative",
  display: "flex",
  flex: 1,
  flexDirection: "column",
  minHeight: 0,
  color: theme.colors.primaryTextColor,
}));

const ViewContainer = styled.div<{ slidesIn: boolean }>(({ theme, slidesIn }) => ({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  minHeight: 0,
  outline: 0,
  transition: `opacity 150ms ${theme.easings.swift}, transform 300ms ${theme.easings.swift}`,
  ...(slidesIn && { "@starting-style": { opacity: 0, transform: "translateY(12px)" } }),
}));

const isFormView = (view: ViewName): view is `Form-${string}` => view.startsWith("Form-");

function ViewContent({ view, scrollTopSource }: { view: ViewName; scrollTopSource: Observable<number> }) {
  if (view === "Homescreen") return <HomescreenView homescreenScrollTopSource={scrollTopSource} />;
  if (isFormView(view)) return <FormView viewName={view} />;
  if (view === "FAQ") return <FaqView />;
  if (view === "FernholtTicketForm") return <FernholtTicketFormView />;
  // A name without a component here, such as "Chat", leaves the container empty.
  return view === "Contact" ? <ContactView /> : null;
}

/** Every view of the maximized widget but the chat. */
export function WidgetViewRoot({
  currentView,
  showMinimizedButton = false,
}: {
  currentView: ViewName;
  showMinimizedButton?: boolean;
}) {
  const scrollTopSource = useObservable(0);
  const container = useRef<HTMLDivElement>(null);
  const isHome = currentView === "Homescreen";
  const isCovered = useWidgetSelector(isViewBehindMoment);

  // An offset of, say, 300 from the last visit would otherwise still be in the observable when
  // home comes back. As a layout effect this runs before the browser paints.
  useLayoutEffect(() => {
    if (isHome) scrollTopSource.next(0);
  }, [isHome, scrollTopSource]);

  // The button that led here has left with its view, and the keyboard would start over at the top of the page.
  useUpdateEffect(() => {
    // Focus on the body means that nothing holds it, so a view that has focused a field of its own
    // keeps it. The `hasFocus` check leaves the focus alone while the customer is working in
    // another document.
    if (document.hasFocus() && document.activeElement === document.body)
      container.current?.focus({ preventScroll: true });
  }, [currentView]);

  // `display: contents` lets the wrapper carry `inert` without becoming a box in the flex column.
  // The tab bar stands outside it and is not disabled along with the view.
  return (
    <Frame>
      <div style={{ display: "contents" }} inert={isCovered}>
        {isHome ? showMinimizedButton && <FloatingHeader scrollTopSource={scrollTopSource} /> : <ViewHeader />}
        <ViewContainer key={currentView} ref={container} slidesIn={!isHome} tabIndex={-1}>
          <ViewContent view={currentView} scrollTopSource={scrollTopSource} />
        </ViewContainer>
      </div>
      <TabBar />
    </Frame>
  );
}
