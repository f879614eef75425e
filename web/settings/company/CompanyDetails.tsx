/*
 * Shows the organization and its owner in a card above the form with the company's details.
 * CompanyDetails starts the account and country requests first, then the card and the form read
 * their data through suspense queries. The owner is not a field of the organization: the card
 * finds it by searching the roles of the accounts.
 */
import { usePrefetchQuery } from "@tanstack/react-query";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Heading } from "@/design-system/heading/Heading";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { AccountRole } from "@/services/accounts/account-roles";
import { countryQuery } from "@/services/accounts/accounts.get-country";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Product } from "@/services/accounts/products/products";
import styles from "./CompanyDetails.module.css";
import { CompanyDetailsForm } from "./CompanyDetailsForm";

function CompanyOwnerCard() {
  const { data: organization } = organizationQuery.useSuspenseQuery();
  const isNarrow = useMediaQuery("(width < 672px)");
  // All three conditions must hold for the same role entry. An owner role in another product or
  // another organization does not count, and the first matching account wins.
  const owner = useCachedEntities<Account>(accountsQuery.useSuspenseQuery().data, accountsKeys.get).find(({ roles }) =>
    roles.some(
      ({ organization_id, product, role }) =>
        organization_id === organization.organization_id && product === Product.Accounts && role === AccountRole.Owner,
    ),
  );
  // Without an owner the whole card is left out, the organization's name included. The form below
  // still appears.
  if (!owner) return null;
  // A null address becomes undefined, and the avatar then shows the owner's name as text. An empty
  // address does the same, as the type is chosen by truthiness.
  const src = owner.properties.avatar_url ?? undefined;
  return (
    <div className={styles.owner}>
      <Avatar
        type={src ? "image" : "text"}
        src={src}
        text={owner.name}
        size={isNarrow ? "xl" : "3xl"}
        aria-hidden="true"
      />
      <div className={styles.owner__texts}>
        <Heading as="h2" size="lg">
          {organization.name}
        </Heading>
        <div className={styles.owner__name}>
          <Text>{owner.name}</Text>
          <Tag kind="black" size="sm">
            Owner
          </Tag>
        </div>
        <Text size="sm" className={styles.owner__email}>
          {owner.email}
        </Text>
      </div>
    </div>
  );
}

export function CompanyDetails() {
  // The card suspends on the organization before it reaches the accounts. Starting these requests
  // here lets them run at the same time as that one, not after it.
  usePrefetchQuery(accountsQuery.options);
  usePrefetchQuery(countryQuery.getOptions());
  return (
    <>
      <CompanyOwnerCard />
      <CompanyDetailsForm />
    </>
  );
}
