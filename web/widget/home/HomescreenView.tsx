/*
 * Builds the home screen: a header background, a welcome text and a column of cards that enter one
 * after another. One selector gathers from the store what is configured and enabled, and an absent
 * value there means that the card is left out. The scroll position travels separately, through an
 * observable that the caller passes in: the scroller writes it and the background reads it, so
 * scrolling needs no state in the view itself.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { Children, type ReactNode } from "react";
import { type Observable, useSubscription } from "../elements/behavior/observable";
import { GoogleReviewsCard } from "../launcher/pop-ups/GoogleReviews";
import { VisitorCounter } from "../launcher/pop-ups/VisitorCounter";
import type { RecommendedProduct } from "../store/application.types";
import { getEnabledProperties, isFeatureEnabled, isTrademarkFooterHidden } from "../store/conditions";
import type { HomescreenProduct } from "../store/config.types";
import { useApplicationState, useLocalize, useWidgetSelector } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { AppCard } from "./cards/AppCard";
import { ChannelsCard } from "./cards/ChannelsCard";
import { ChatCard } from "./cards/ChatCard";
import { ContactCard } from "./cards/ContactCard";
import { HomescreenProductCard } from "./cards/HomescreenProductCard";
import { LinksCard } from "./cards/LinksCard";
import { FaqCard } from "./Faq";
import { getHeaderTextColor, HeaderBackground } from "./header/HeaderBackground";
import { HeaderLogo, useLogoVisibility } from "./header/HeaderLogo";
import { Card } from "./view-parts";

const BACKGROUND_HEIGHT = 360;
const SOLID_BACKGROUND_HEIGHT = 240;
const SECTION_STAGGER_MS = 50;
const HEADER_SPACING = { small: "20px 20px 20px", medium: "56px 20px 24px", big: "72px 20px 40px" };

const Backdrop = styled.div({
  position: "absolute",
  inset: "0 0 auto",
  animation: `${keyframes({ from: { opacity: 0 } })} 250ms ease-out`,
});

/**
 * Is positioned and follows the backdrop in the DOM, so it paints on top of it. The mask fades the
 * last 8px at the bottom edge.
 */
const Scroller = styled.div({
  position: "relative",
  flex: 1,
  minHeight: 0,
  overflow: "hidden auto",
  scrollbarWidth: "none",
  maskImage: "linear-gradient(to top, transparent, black 8px)",
});

const Header = styled.div<{ spacing: keyof typeof HEADER_SPACING }>(({ spacing }) => ({
  display: "grid",
  justifyItems: "start",
  gap: 24,
  padding: HEADER_SPACING[spacing],
}));

const Welcome = styled.h1<{ backgroundType?: string }>(({ backgroundType, theme }) => ({
  margin: 0,
  paddingInlineEnd: 24,
  color: getHeaderTextColor(theme, backgroundType),
  fontSize: 30,
  fontWeight: 700,
  letterSpacing: "-0.02em",
  lineHeight: "36px",
  overflowWrap: "anywhere",
}));

const Content = styled.div<{ isTrademarkHidden: boolean }>(({ isTrademarkHidden }) => ({
  display: "flex",
  flexDirection: "column",
  gap: 10,
  padding: `0 12px ${isTrademarkHidden ? 16 : 8}px`,
}));

/**
 * Has no end state, so the section rises to its own normal style.
 */
const rise = keyframes({ from: { opacity: 0, transform: "translateY(16px)" } });

/**
 * The backwards fill applies the first frame during the delay; without it, a later section would
 * be visible, vanish and then enter. A card that renders nothing leaves an empty section, which is
 * hidden so that the column does not get an extra gap.
 */
const Section = styled.div(({ theme }) => ({
  animation: `${rise} 400ms ${theme.easings.strongEaseOut} backwards`,
  ":empty": { display: "none" },
}));

/** Lets its children enter one after another. */
function Sections({ children }: { children: ReactNode }) {
  // Starts one step below zero so that the first child shown gets a delay of 0, the next 50 and
  // the third 100. Absent children are skipped before the delay grows. Children.map flattens
  // arrays, so each app card counts as a child, whereas the fragment with the recommendations
  // enters as one.
  let delay = -SECTION_STAGGER_MS;
  return Children.map(children, (child) => {
    if (!child) return null;
    delay += SECTION_STAGGER_MS;
    return <Section style={{ animationDelay: `${delay}ms` }}>{child}</Section>;
  });
}

/**
 * The negative margins cancel the padding: the row reaches through the 12px side padding of the
 * content to its edges, while the first card stays aligned with the cards above. The scroll
 * padding keeps snapped cards at that same inset.
 */
const ProductRow = styled.div({
  display: "flex",
  gap: 10,
  margin: "-8px -12px",
  padding: "8px 12px",
  overflowX: "auto",
  scrollPadding: 12,
  scrollSnapType: "x proximity",
  scrollbarWidth: "thin",
  "> *": { flex: "0 0 200px", scrollSnapAlign: "start" },
});

const Separator = styled.h2(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  gap: 10,
  margin: "6px 4px 12px",
  color: theme.colors.secondaryTextColor,
  fontSize: 13,
  fontWeight: 500,
  "::before, ::after": { content: '""', flex: 1, height: 1, background: theme.colors.divider },
}));

/**
 * A single card is returned without the row, so it is not held to the 200px width. The heading
 * level depends on the place: 3 below the separator, which is itself a level 2 heading, and 2
 * elsewhere.
 */
function Products({ cards, headingLevel }: { cards: HomescreenProduct[]; headingLevel: 2 | 3 }) {
  const products = cards.map((card) => (
    <HomescreenProductCard key={`${card.title} ${card.productUrl}`} card={card} headingLevel={headingLevel} />
  ));
  return products.length > 1 ? <ProductRow>{products}</ProductRow> : products;
}

/**
 * Brings recommended products into the shape of configured ones, so that both kinds share one card
 * component.
 */
const toProductCard = ({ name, imageUrl, url, price, oldPrice }: RecommendedProduct): HomescreenProduct => ({
  title: name,
  imageUrl,
  productUrl: url,
  currentPrice: price,
  oldPrice,
});

function Background({ scrollTopSource }: { scrollTopSource: Observable<number> }) {
  const { backgroundType, backgroundImage } = useApplicationState("header");
  const height = useSubscription({
    subscribe: scrollTopSource.subscribe,
    // A solid background shrinks as the content scrolls: 100px down leaves 140px, and from 240px
    // on the height stays 0. Other backgrounds keep their full height.
    get: () =>
      backgroundType === "solid" ? Math.max(0, SOLID_BACKGROUND_HEIGHT - scrollTopSource.get()) : BACKGROUND_HEIGHT,
  });
  return (
    <Backdrop style={{ height }}>
      <HeaderBackground backgroundType={backgroundType} backgroundImage={backgroundImage} />
    </Backdrop>
  );
}

/**
 * Collects what the view needs in one object, so that the conditions for showing a card sit
 * together here instead of in the markup.
 */
function getHomescreen(store: WidgetStore) {
  const { defaultWidget, header, recommendations, visitorCounter, page } = store.getApplicationState();
  const { apps, channels } = store.getView("Homescreen") ?? {};
  // A missing session counts as 0. The counter needs at least 2 sessions, so a visitor who is
  // alone does not see it.
  const sessions = visitorCounter.session?.sessions ?? 0;
  // Turns an empty list into undefined. An empty array is truthy and would otherwise count as
  // content below and render a card without entries.
  const nonEmpty = <Item,>(list: Item[] | undefined) => (list?.length ? list : undefined);
  return {
    header,
    pageUrl: page.url,
    isChatWidget: defaultWidget === "quintaro",
    isTrademarkHidden: isTrademarkFooterHidden(store),
    hasMainCard: (["forms", "quintaroIntegration", "mirroweIntegration"] as const).some((name) =>
      isFeatureEnabled(store, name),
    ),
    channels: nonEmpty(channels),
    apps: nonEmpty(apps),
    faq: getEnabledProperties(store, "faq"),
    links: nonEmpty(getEnabledProperties(store, "links")?.links),
    products: getEnabledProperties(store, "productCards")?.cards,
    recommended: recommendations.id ? recommendations.products : undefined,
    sessions: isFeatureEnabled(store, "visitorCounter") && sessions >= 2 ? sessions : undefined,
    hasReviews: isFeatureEnabled(store, "googleReviews"),
  };
}

export function HomescreenView({ homescreenScrollTopSource }: { homescreenScrollTopSource: Observable<number> }) {
  const localize = useLocalize();
  const { showsLogo, hideLogo } = useLogoVisibility();
  const home = useWidgetSelector(getHomescreen);
  const { header, isChatWidget, channels, apps, faq, links, products, recommended, sessions, hasReviews } = home;
  // Chooses the header spacing only. The main card and the channels are not counted, so a screen
  // with just those keeps the big header; with other content the spacing is small beside a logo
  // and medium without one.
  const hasContent = [faq, hasReviews, sessions, recommended, products, links, apps].some(Boolean);
  const spacingWithContent = showsLogo ? "small" : "medium";

  return (
    <>
      <Background scrollTopSource={homescreenScrollTopSource} />
      <Scroller onScroll={({ currentTarget }) => homescreenScrollTopSource.next(currentTarget.scrollTop)}>
        <Header spacing={hasContent ? spacingWithContent : "big"}>
          {showsLogo && <HeaderLogo size={50} onError={hideLogo} />}
          <Welcome backgroundType={header.backgroundType}>
            {isChatWidget ? localize("welcome_title") : header.text}
          </Welcome>
        </Header>
        <Content isTrademarkHidden={home.isTrademarkHidden}>
          <Sections>
            {home.hasMainCard && (isChatWidget ? <ChatCard /> : <ContactCard />)}
            {channels && <ChannelsCard data={channels} />}
            {apps?.map((app) => (
              <AppCard key={app.id} appData={app} />
            ))}
            {Boolean(faq?.questions?.length) && <FaqCard />}
            {links && <LinksCard links={links} />}
            {products && <Products cards={products} headingLevel={2} />}
            {recommended && (
              <>
                <Separator>{localize("you_may_be_interested_in")}</Separator>
                <Products cards={recommended.map(toProductCard)} headingLevel={3} />
              </>
            )}
            {sessions !== undefined && (
              <Card>
                <VisitorCounter sessions={sessions} url={home.pageUrl} />
              </Card>
            )}
            {hasReviews && (
              <Card>
                <GoogleReviewsCard />
              </Card>
            )}
          </Sections>
        </Content>
      </Scroller>
    </>
  );
}
