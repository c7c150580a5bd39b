/*
 * Feeds a small set of rule templates to an AssetModule and checks which assets come out of
 * descriptor texts. A descriptor names a type, an id and an amount; a rule descriptor expands
 * through the templates, which may refer to one another. The module is rebuilt before each test,
 * so the context properties given to `start` take effect.
 */
import { beforeEach, expect, test } from 'vitest';
import { AssetDescriptor } from '@/framework/asset/AssetDescriptor';
import { AssetModule } from '@/framework/asset/AssetModule';
import type { RuleMofN } from '@/framework/asset/rules';
import { ContextHelper, type Props } from '@/framework/base/ValueContext';
import { ClientModuleContext } from '@/framework/client/ClientModuleContext';
import { TestClient } from './TestClient';

/**
 * The sets cover separate edge cases: a piece that is no asset, an empty and an unknown reference,
 * a duplicate, a missing display rule and a star that matches its own rule.
 */
const RULES = [
  { id: 'coin_b', type: 'Currency', data: '1,gold,100', displayRuleId: '10' },
  { id: '10', type: 'Currency', data: 'header;1,gem,5;1,gem,6', displayRuleId: 'gone' },
  { id: 'coin_a', type: 'Currency', data: '1,gold,50' },
  { id: '2', type: 'All', data: 'coin_a;;unknown;10;coin_a' },
  { id: 'draw', type: 'MOfN', data: '2;1.5,10;3,coin_*' },
  { id: 'loop', type: 'MOfN', data: '1;1,lo*' },
];

let assets: AssetModule;

function start(props: Props = {}): void {
  assets = new AssetModule();
  assets.startup(new ClientModuleContext(Object.assign(new TestClient(), { props })));
  assets.registerRuleTemplates(RULES);
}

beforeEach(() => start());

const make = (descriptor: string, props: Props = {}) =>
  assets.createAssetOfDescriptor(ContextHelper.withValue(props), new AssetDescriptor(descriptor));

// Rule 2 skips the empty and unknown ids and counts coin_a twice: gold 50 + 50, gem 5 + 6. The
// asset of `draw` holds all its candidates, not a random two: gem 11, gold 100 + 50. For display,
// coin_b is replaced by rule 10, whose own missing display rule is not looked up.
test.each([
  [' Currency , _ItrPoint , 500x', {}, '_ItrPoint 500'],
  ['Item,1001,1', {}, undefined],
  ['Rule,2,1', {}, 'gold 100, gem 11'],
  ['Rule,draw,1', {}, 'gem 11, gold 150'],
  ['Rule,coin_b,1', {}, 'gold 100'],
  ['Rule,coin_b,1', { forDisplay: true }, 'gem 11'],
])('the descriptor "%s" in the context %j gives %s', (descriptor, props, expected) => {
  const merged = make(descriptor, props)?.mergeAll();
  expect(merged?.map(({ id, num }) => `${id} ${num}`).join(', ')).toBe(expected);
});

test.each([
  ['Rule,nothing,1', 'rule not exist: nothing'],
  ['Rule,10,1', 'display rule not exist: 10'],
  ['Rule,loop,1', 'rule refers to itself: loop'],
  ['List,x,1', 'Method not implemented.'],
])('the descriptor "%s" fails', (descriptor, message) => {
  expect(() => make(descriptor, { forDisplay: true })).toThrow(message);
});

// Ids that look like integers come first, as in the keys of a plain object.
test('star entries expand in template order and keep the total weight', () => {
  expect(assets.allTemplates().map(({ id }) => id)).toEqual(['2', '10', 'coin_b', 'coin_a', 'draw', 'loop']);
  const rule = assets.getRule('draw') as RuleMofN;
  expect(make('Rule,draw,1')?.definition).toBe(rule.getDefaultAssetDefinition());
  // The star entry becomes two entries of weight 3, but the total counts it once: 1.5 + 3 = 4.5.
  const entries = rule.entries.map(({ index, rewardRuleId, weight }) => `${index} ${rewardRuleId} ${weight}`);
  expect([rule.m, rule.n, rule.totalWeight, entries]).toEqual([
    2,
    3,
    4.5,
    ['0 10 1.5', '1 coin_b 3', '2 coin_a 3'],
  ]);
});

// "b" is no pair, so "c=4" after it is not read.
test('the properties of a descriptor end at the first piece that is no pair', () => {
  expect([...new AssetDescriptor('Item,1,2, a = 3 ,b,c=4').properties]).toEqual([['a', '3']]);
});

test('a game can opt out of the currency assets', () => {
  start({ asset_ignore_currency: true });
  expect([make('Currency,gold,1'), assets.getRule('coin_a')]).toEqual([undefined, undefined]);
});
