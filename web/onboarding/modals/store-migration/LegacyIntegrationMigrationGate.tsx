/*
 * Passes the migration gate's state to `MigrationGateScreen`, and renders nothing when there is no
 * account to migrate.
 */
import { MigrationGateScreen } from "./MigrationGateScreen";
import { useLegacyIntegrationMigrationGate } from "./use-legacy-integration-migration-gate";

export function LegacyIntegrationMigrationGate() {
  const { account, accounts, dismissGate } = useLegacyIntegrationMigrationGate();
  return account && <MigrationGateScreen accounts={accounts} account={account} onDismiss={dismissGate} />;
}
