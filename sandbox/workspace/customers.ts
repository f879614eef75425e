/** A customer as the agent-chat service knows them. */
export interface StoredCustomer {
  id: string;
  name?: string;
  email?: string;
  avatar?: string;
}
