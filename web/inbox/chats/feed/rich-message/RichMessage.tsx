import { Text } from "@/design-system/text/Text";
import { type RichMessageEvent, RichMessageTemplate } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { TimeTooltip } from "../messages/EventTime";
import { useThreadContext } from "../thread-context";
import { Carousel } from "./Carousel";
import { ProductCard } from "./ProductCard";
import { getProductLabel } from "./product-buttons";
import { QuickReplies } from "./QuickReplies";
import { RichCard } from "./RichCard";
import styles from "./RichMessage.module.css";

/** Cards, products and quick replies, as they were offered to the customer. */
export function RichMessage(props: EventRendererProps<RichMessageEvent>) {
  const { customerId = "" } = useThreadContext();
  const { event, isLastEvent, isLastGroup, isSeen } = props;
  if (event.template_id === RichMessageTemplate.QuickReplies) return <QuickReplies {...props} />;
  const areProducts = event.template_id === RichMessageTemplate.Ecommerce;
  return (
    <div className={styles.message}>
      <Carousel cardWidth={areProducts ? 160 : undefined}>
        {event.elements.map((element, at) =>
          areProducts ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: an event's elements never change their order.
            <ProductCard key={at} element={element} label={getProductLabel(element, customerId)} />
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: an event's elements never change their order.
            <TimeTooltip key={at} event={event} className={styles.card}>
              <RichCard element={element} />
            </TimeTooltip>
          ),
        )}
      </Carousel>
      {isLastEvent && (
        <Text as="div" size="xs" className={styles.footer}>
          <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} />
        </Text>
      )}
    </div>
  );
}
