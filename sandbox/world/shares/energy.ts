/*
 * Gives energy supplies to two customers who are already in the world, with active, undated and
 * ended contracts among them. It adds no customer of its own.
 */
import { Customer } from '../customer';
import { beach, home } from '../customers';
import { addDays } from '../dates';
import { Supply } from '../energy';
import { WorldShare } from '../share';

/**
 * Replaces the whole list instead of adding to it, and sets the characteristic in the same step so
 * that the two agree.
 */
function supply(customer: Customer, supplies: Supply[]): void {
  customer.supplies = supplies;
  customer.characteristics['CLIENTE_ENERGIA'] = 'SI';
}

export const share: WorldShare = {
  amend(world, today) {
    const ago = (days: number) => addDays(today, -days);
    // A supply that has ended carries `until`: the gas at `home` ran for 680 days, from 700 to 20
    // days ago.
    supply(world.customer('12345678Z'), [
      { kind: 'electricity', address: home, since: ago(400), services: ['Urgencias eléctricas', 'Revisión anual'] },
      { kind: 'electricity', address: beach },
      { kind: 'gas', address: home, since: ago(700), until: ago(20), services: ['Mantenimiento de caldera'] },
      { kind: 'gas', address: beach, since: ago(900), until: ago(300) },
    ]);
    supply(world.customer('AB1234567'), [{ kind: 'gas', address: beach, since: ago(200) }]);
  },
};
