import { CoinsMarketingHandler } from "#Common/MarketingHandlers/CoinsMarketingHandler";
import { DeepLinkMultipleCTAMarketingHandler } from "#Common/MarketingHandlers/DeepLinkMultipleCTAMarketingHandler";
import {
  BrenmoorMarketingHandler,
  GloomdexMarketingHandler,
  ScrimletMarketingHandler,
} from "#Common/MarketingHandlers/featureMarketingHandlers";
import {
  IncreaseCollectHourlyMarketingHandler,
  TurboCollectHourlyMarketingHandler,
} from "#Common/MarketingHandlers/hourlyBoostMarketingHandlers";
import { KVORMarketingHandler } from "#Common/MarketingHandlers/KVORMarketingHandler";
import { LevelUpMarketingHandler } from "#Common/MarketingHandlers/LevelUpMarketingHandler";
import { QuindaraMarketingHandler } from "#Common/MarketingHandlers/QuindaraMarketingHandler";
import { SneakPeekMarketingHandler } from "#Common/MarketingHandlers/SneakPeekMarketingHandler";
import { SpinsMarketingHandler } from "#Common/MarketingHandlers/SpinsMarketingHandler";
import { XpMultiplierMarketingHandler } from "#Common/MarketingHandlers/XpMultiplierMarketingHandler";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { keptInstance } from "#CorvelFramework/Utils/kept";
import type { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    marketingHandlers?: MarketingHandlers;
  }
}

/** The client's own handlers, in the order in which they are asked: before those of features. */
const handlers = [
  QuindaraMarketingHandler,
  XpMultiplierMarketingHandler,
  LevelUpMarketingHandler,
  IncreaseCollectHourlyMarketingHandler,
  TurboCollectHourlyMarketingHandler,
  DeepLinkMultipleCTAMarketingHandler,
  CoinsMarketingHandler,
  SneakPeekMarketingHandler,
  SpinsMarketingHandler,
  KVORMarketingHandler,
  GloomdexMarketingHandler,
  BrenmoorMarketingHandler,
  ScrimletMarketingHandler,
];

/** The handlers for the rewards that the client itself knows. They stay as long as it runs. */
export class MarketingHandlers {
  m_marketingHandlers: ProcessingMarketing[] = [];

  /** Makes the handlers. If one fails, the others are still made, and the client starts. */
  constructor() {
    for (const Handler of handlers) {
      attempt(`MarketingHandlers: no ${Handler.name}`, () => this.m_marketingHandlers.push(new Handler()));
    }
  }

  static Init() {
    keptInstance("marketingHandlers", MarketingHandlers);
  }
}
