import { InboxGroupFeatureShooting } from "#Common/SkuDelegates/InboxGroupFeatureShooting";
import type { InboxShooting, InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import { inboxShootingParams, runInboxShooting } from "#Common/SkuDelegates/inboxFlights";
import {
  ClaimAction,
  type ClaimDecision,
  type InboxGroupInterface,
  type InboxScreenInterface,
} from "#Common/SkuDelegates/inboxTypes";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import type { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import type { InboxSku } from "#servers/inbox";

/** Says what happens when the cards of some SKUs are collected at once; it usually flies the sum of them. */
export class InboxGroupDelegate extends CNode {
  /** The servers' record of each claimed reward; removed once `OnClaimed` has shown them. */
  m_grouppedSkus: InboxSku[] = [];

  get shootingParams(): ShootingMetaItemParams {
    return inboxShootingParams();
  }

  RunShooting(shooting: InboxShooting, params: InboxShootingParams): JPromise {
    return runInboxShooting(this, shooting, params);
  }

  /** Flies the rewards from the button that collects them to a feature. */
  RunFeatureShooting(params: InboxShootingParams): JPromise {
    return this.RunShooting(new InboxGroupFeatureShooting(), params);
  }

  AddClaimedSkuData(data: InboxSku) {
    this.m_grouppedSkus.push(data);
  }

  ClearClaimedSkuData() {
    this.m_grouppedSkus = [];
  }

  OnPreClaim(_group: InboxGroupInterface, _inbox: InboxScreenInterface): JPromise<ClaimDecision> {
    return JPromise.resolve(this, { action: ClaimAction.REGULAR });
  }

  OnClaimed(_group: InboxGroupInterface, _inbox: InboxScreenInterface): JPromise {
    return JPromise.resolve(this);
  }
}
