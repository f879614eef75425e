import { ActionCard } from "@/design-system/action-card/ActionCard";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import styles from "./Instructions.module.css";
import { EMAIL_PROVIDERS } from "./provider-instructions";

export const PROVIDERS = Object.values(EmailProvider);

export function ProviderTitle({ provider, size }: { provider: EmailProvider; size: 24 | 36 }) {
  const { name, icon } = EMAIL_PROVIDERS[provider];
  return (
    <Text bold className={styles.title}>
      <Icon source={icon} size={size} />
      {name}
    </Text>
  );
}

export function ProviderPicker({ onSelect }: { onSelect: (provider: EmailProvider) => void }) {
  return (
    <div className={styles.providers}>
      {PROVIDERS.map((provider) => (
        <ActionCard key={provider} onClick={() => onSelect(provider)}>
          <ProviderTitle provider={provider} size={24} />
        </ActionCard>
      ))}
    </div>
  );
}
