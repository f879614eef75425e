/*
 * Renders a card that an application describes as data: a list of components, each with a type and
 * its fields. The type selects a renderer from a map, and the renderers share small helpers for
 * images, links and labels. Clicks on buttons, clickable titles and the card's header action all
 * end in one handler, which reports them to the application's widget and may open its tab.
 */
import type { ReactNode } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { Link } from "@/design-system/link/Link";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { safeLink } from "@/foundation/links/safe-link";
import { Click } from "@/icons/lib/Click";
import { toCustomerAvatar } from "@/people/customer-avatar";
import { sectionButtonClickEvent, sendOutboxEvent } from "@/routing/frames/outbox";
import type { Customer } from "@/services/agent-chat/customer.types";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import styles from "./CustomSection.module.css";
import type { CustomSectionData, ElementData } from "./custom-sections";

/**
 * The part of an element that a click needs. A whole section is passed as one too, by the header
 * action.
 */
type Clicked = Pick<ElementData, "id" | "openApp">;

interface ElementProps extends ElementData {
  customer?: Customer;
  onClick: (element: Clicked) => void;
}

function Image({ src, isLarge }: { src?: string; isLarge?: boolean }) {
  // The address comes from the application's data, so it is checked first, and without an accepted
  // one there is no image. The empty alternative text marks the image as decoration for screen
  // readers.
  const url = safeLink(src);
  return url && <img src={url} alt="" className={classNames(styles.image, isLarge && styles["image--large"])} />;
}

function MaybeLink({ url, children }: { url?: string; children: ReactNode }) {
  // Content whose address is missing or rejected is still shown, just not as a link.
  const href = safeLink(url, { inMessage: true });
  if (!href) return children;
  return (
    <Link href={href} target="_blank" rel="noopener noreferrer">
      {children}
    </Link>
  );
}

const Label = ({ text }: { text?: string }) => text && <div className={styles.label}>{text}</div>;

/**
 * A clickable title is a button even if it has a link as well; the link is used only otherwise.
 * Taking the handler out of the props leaves the element's data to be passed to it.
 */
function TitleElement({ onClick, ...data }: ElementProps) {
  const title = (
    <Text bold size="sm">
      {data.title}
    </Text>
  );
  // Any size but "small" gives a large image, also when none is set.
  return (
    <div className={styles.row}>
      <Image src={data.imgUrl} isLarge={data.imgSize !== "small"} />
      <div className={styles.texts}>
        {data.clickable ? (
          <button type="button" className={styles.clickable} onClick={() => onClick(data)}>
            {title}
          </button>
        ) : (
          <MaybeLink url={data.link}>{title}</MaybeLink>
        )}
        <Label text={data.description} />
      </div>
      {data.value}
    </div>
  );
}

function CustomerElement({ customer }: ElementProps) {
  // The fallback covers an empty name as well as a missing customer.
  const name = customer?.name || "Unnamed customer";
  const isEmailHidden = useCustomerEmailHidden();
  return (
    <div className={styles.row}>
      <Avatar size="md" {...toCustomerAvatar(customer ?? {}, name)} />
      <div className={styles.texts}>
        <Text bold size="sm">
          {name}
        </Text>
        <Label text={isEmailHidden ? undefined : customer?.email} />
      </div>
    </div>
  );
}

/**
 * A map finds only its own entries. With a plain object, a type such as "constructor" from the
 * application's data would find an inherited member and be rendered.
 */
const ELEMENTS = new Map<string, (props: ElementProps) => ReactNode>(
  Object.entries({
    label_value: ({ iconUrl, label, url, value }: ElementProps) => (
      <div className={styles.row}>
        <Image src={iconUrl} />
        <div className={styles.texts}>
          <Label text={label} />
          <MaybeLink url={url}>{value}</MaybeLink>
        </div>
      </div>
    ),
    // Tags serve as keys, which must be unique among siblings, so duplicates are removed. Missing
    // tags give an empty set.
    tags: ({ label, tags }: ElementProps) => (
      <div>
        <Label text={label} />
        <div className={styles.tags}>
          {[...new Set(tags)].map((tag) => (
            <Tag key={tag}>{tag}</Tag>
          ))}
        </div>
      </div>
    ),
    customer: CustomerElement,
    title: TitleElement,
    // The address stands in for a missing value, but an empty string counts as a value and stays
    // empty.
    link: ({ url, value, inline }: ElementProps) => (
      <div className={inline ? styles.inline : undefined}>
        <MaybeLink url={url}>{value ?? url}</MaybeLink>
      </div>
    ),
    line: () => <hr className={styles.line} />,
    // The button's data goes to the handler, which picks the ID and whether to open the app.
    button: ({ onClick, ...data }: ElementProps) => (
      <Button kind={data.primary ? "primary" : "secondary"} size="sm" fullWidth onClick={() => onClick(data)}>
        {data.label}
      </Button>
    ),
  }),
);

/** An application's card in the "Details" tab. */
export function CustomSection({ section, customer }: { section: CustomSectionData; customer?: Customer }) {
  const { setSelectedTab, setIsExpanded } = useDetailsColumn();
  // The widget's ID is the part of the section's ID before the first hyphen: "abc-2" gives "abc",
  // and an ID without a hyphen is used whole.
  const [widgetId = ""] = section.id.split("-");

  function handleClick({ id = "", openApp }: Clicked): void {
    // Without a widget there is nobody to report to and no tab to open.
    if (!widgetId) return;
    // The event is sent for every click that has a widget, before it is decided whether a tab
    // opens. An element without an ID is reported with an empty one.
    sendOutboxEvent(sectionButtonClickEvent(widgetId, id));
    if (!openApp) return;
    // The widget's ID is also the key of its tab; the column is expanded as well, since it may be
    // collapsed.
    setSelectedTab(widgetId);
    setIsExpanded(true);
  }

  // The section itself is handed over as the clicked element, so the event carries the section's
  // full ID.
  const openAction = { icon: Click, label: `Open ${section.title}`, onClick: () => handleClick(section) };
  return (
    <DraggableDetailsCard
      isLazy
      label={section.title}
      leftNode={<Image src={section.imgUrl} />}
      headerAction={section.openApp ? openAction : undefined}
    >
      <div className={styles.elements}>
        {section.components.map(({ type, data }, index) => {
          // A type without a renderer is skipped, and the rest of the card still appears. The
          // customer and the click handler are set after the spread, so fields of the same name in
          // the data can't replace them.
          const Element = ELEMENTS.get(type);
          // biome-ignore lint/suspicious/noArrayIndexKey: elements have no identity but their position.
          return Element && <Element key={index} {...data} customer={customer} onClick={handleClick} />;
        })}
      </div>
    </DraggableDetailsCard>
  );
}
