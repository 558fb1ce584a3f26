import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';

@Component({ selector: 'kal-root', template: `<p>kalmio</p>` })
class RootComponent {}

void bootstrapApplication(RootComponent);
