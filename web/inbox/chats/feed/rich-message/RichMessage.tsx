import { addedToCartEventsSince, getProductCardStatus } from "@/customer-details/sales-events/product-status";
import { Text } from "@/design-system/text/Text";
import { type RichMessageEvent, RichMessageTemplate } from "@/services/agent-chat/chat.types";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { EventRendererProps } from "../event-renderer";
import { MessageGroupFooter } from "../footer/MessageGroupFooter";
import { TimeTooltip } from "../messages/EventTime";
import { useThreadContext } from "../thread-context";
import { Carousel } from "./Carousel";
import { ProductCard } from "./ProductCard";
import { QuickReplies } from "./QuickReplies";
import { RichCard } from "./RichCard";
import styles from "./RichMessage.module.css";

function ProductCarousel({ event }: { event: RichMessageEvent }) {
  const { chatId, threadId, customerId } = useThreadContext();
  const cartEvents = addedToCartEventsSince(useThreadEvents(chatId, threadId), event.created_at);
  return (
    <Carousel cardWidth={160}>
      {event.elements.map((element, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an event's elements never change their order.
        <ProductCard key={at} element={element} label={getProductCardStatus(element, customerId, cartEvents)} />
      ))}
    </Carousel>
  );
}

/** Cards, products and quick replies, as they were offered to the customer. */
export function RichMessage(props: EventRendererProps<RichMessageEvent>) {
  const { event, isLastEvent, isLastGroup, isSeen } = props;
  if (event.template_id === RichMessageTemplate.QuickReplies) return <QuickReplies {...props} />;
  return (
    <div className={styles.message}>
      {event.template_id === RichMessageTemplate.Ecommerce ? (
        <ProductCarousel event={event} />
      ) : (
        <Carousel>
          {event.elements.map((element, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: an event's elements never change their order.
            <TimeTooltip key={at} event={event} className={styles.card}>
              <RichCard element={element} />
            </TimeTooltip>
          ))}
        </Carousel>
      )}
      {isLastEvent && (
        <Text as="div" size="xs" className={styles.footer}>
          <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} />
        </Text>
      )}
    </div>
  );
}
