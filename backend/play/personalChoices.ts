import type { Service } from '../service';

/**
 * What players have set for their own protection, whichever of their accounts they were in. Somebody who comes back may
 * have chosen anew before it is known who they are: `join` then makes one of the two.
 */
export class PersonalChoices<Choices> {
  private readonly byId = new Map<string, Choices>();

  constructor(
    private readonly service: Pick<Service, 'accounts'>,
    private readonly begin: () => Choices,
    private readonly join: (known: Choices, later: Choices) => void,
  ) {}

  of(playerId: string): Choices {
    const [firstId, ...laterIds] = this.service.accounts.idsOf(playerId);
    const choices = this.byId.get(firstId) ?? this.begin();
    this.byId.set(firstId, choices);
    for (const id of laterIds) {
      const later = this.byId.get(id);
      if (later) this.join(choices, later);
      this.byId.delete(id);
    }
    return choices;
  }
}
